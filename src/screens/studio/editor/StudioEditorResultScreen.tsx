/*
 * Shows the edited medium and lets it be added to Timelines, shared, or followed by another edit.
 * With exactly one writable Timeline `add` saves at once; otherwise it opens a sheet for choosing,
 * and both ways end in `save`. What was saved or shared is remembered in state, and the question
 * on leaving depends on it. A refused photo goes through `keepRefused` to `takenPhotos`, and on
 * the way out a message tells if it is kept there.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { hasFailed, type SaveResult, saveResultOf } from '@/api/failures'
import { checkToken } from '@/api/session/checkToken'
import { somethingWentWrongPopUp } from '@/bridge/popUps'
import type { RootParams } from '@/bridge/routes'
import { sayThatItIsKept, showToast } from '@/bridge/toasts'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { SolidButton } from '@/components/buttons/SolidButton'
import { useLeaving } from '@/components/forms/useLeaving'
import { Header } from '@/components/headers/Header'
import { NewShare } from '@/components/icons/menu/NewShare'
import { TimeLineIcon } from '@/components/icons/tabs/TimeLineIcon'
import { LeaveModal } from '@/components/modals/LeaveModal'
import { MultiTimelineModal } from '@/components/multiTimeline/MultiTimelineModal'
import { writableSubjects } from '@/components/multiTimeline/writableSubjects'
import { BottomSheet } from '@/components/sheets/BottomSheet'
import { Text } from '@/components/Text'
import { white } from '@/components/tokens'
import { useShare } from '@/components/useShare'
import { useWhenever } from '@/components/useWhenever'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { saveToTimelines, useFullStorage } from '@/screens/addingContent'
import { store, useCustomSelector } from '@/store'
import { openStudio } from '@/workflows/openStudio'
import { draftOfEditedFile } from '@/workflows/uploads/pickedAssets'
import { takenPhotos } from '@/workflows/uploads/takenPhotos'
import { EditedMedium } from './EditedMedium'

/** What the editor has made: it goes to Timelines, to other apps, or nowhere. */
export function StudioEditorResultScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { bottom } = useSafeAreaInsets()
  const { params } = useRoute<RouteProp<RootParams, 'StudioEditorResultScreen'>>()
  const { uri, mediaType } = params
  // Undefined until the first successful save, which the question on leaving relies on. Later
  // saves add their ids.
  const [usedTimelines, setUsedTimelines] = useState<string[]>()
  const [isLoading, setIsLoading] = useState(false)
  const [isChoosing, setIsChoosing] = useState(false)
  // Set by the first press on add or share, whatever comes of it, and not taken back. It brings in
  // the button for a new edit.
  const [hasBegun, setHasBegun] = useState(false)
  const [isShared, setIsShared] = useState(false)
  const { shareLoading, handleImageShare, handleVideoShare } = useShare()
  // Read from the store once, at the first render, so the sheet keeps the Timeline that was
  // current on arrival even if the store changes meanwhile. A null becomes undefined.
  const [timelineId] = useState(() => store.getState().timelineId ?? undefined)
  /** Where there is no choice, whatever Timeline is on screen. */
  const only = useCustomSelector((state) => {
    const [first, ...others] = writableSubjects(state)
    // One writable Timeline gives its id. Two or more give undefined, and so does none, so in both
    // cases `add` opens the sheet.
    return others.length ? undefined : first?.timelineId
  })
  // Where there is a choice this stays false, so the row can be pressed again for further
  // Timelines. With a single one it is disabled after the save.
  const isAdded = !!only && !!usedTimelines?.includes(only)
  useFullStorage(isChoosing)
  useWhenever([], () => void checkToken()) // it may have run out while somebody was in the editor

  const save = async (timelineIds: string[]) => {
    setIsLoading(true)
    try {
      const draft = await draftOfEditedFile(params)
      if (!draft) return // the person has left the editor
      const created = await saveToTimelines([{ ...draft, timelineIds }])
      // Returning here leaves the sheet open, as it is closed only after a success. Of several
      // chosen Timelines just the first is passed on as the one whose picker keeps the photo.
      if (hasFailed(created)) return keepRefused(saveResultOf(created), timelineIds[0]) // they know what was wrong
      setIsChoosing(false)
      // Appends to earlier saves: after ['a'], saving to ['b'] gives ['a', 'b']. The default
      // covers the first save, when there is no list yet.
      setUsedTimelines((used = []) => [...used, ...timelineIds])
      showToast('studioStartUploadingToast', { timelinesCount: timelineIds.length }, { duration: 2000 })
    } catch {
      somethingWentWrongPopUp()
    } finally {
      // Runs after the early returns above as well. Without it the preloader would stay, and the
      // sheet could not be closed.
      setIsLoading(false)
    }
  }
  const add = () => {
    setHasBegun(true)
    // Not awaited, because `save` catches its own errors and sets the loading state itself.
    if (only) save([only])
    else setIsChoosing(true)
  }
  const share = async () => {
    setHasBegun(true)
    const isSent =
      mediaType === 'video' ? await handleVideoShare({ file_path: uri }) : await handleImageShare({ url: uri })
    // Without a positive answer the medium still counts as unshared, so the question on leaving is
    // unaffected.
    if (isSent) setIsShared(true)
  }

  // True while the medium was neither saved nor shared; one of the two is enough to make it false.
  // `throwAway` makes `takenPhotos` forget this file.
  const { question, noteSave } = useLeaving(() => !usedTimelines && !isShared, {
    throwAway: () => takenPhotos.forget([params]),
  })
  /** An edited photo for which there is no room waits in the picker of its Timeline. Films are edited again. */
  const keepRefused = (result: SaveResult, timelineId = '') => {
    if (mediaType === 'video') return
    noteSave(result)
    // The result is noted for a photo in any case, but it is kept only when the result is
    // 'refused'. The creation time goes along with it.
    if (result === 'refused') takenPhotos.keep(timelineId, uri, { time: params.creationTime })
  }
  // Nothing happens on mount: the inner function is the cleanup, run when the screen goes away or
  // `uri` changes. It asks `isKept` at that moment, so a photo kept while the screen was open is
  // counted.
  useEffect(() => () => void (takenPhotos.isKept(uri) && sayThatItIsKept()), [uri])

  // The preloader over the screen is for a direct save or a share. While the sheet is open it gets
  // `isLoading` itself and can't be closed until the save has ended.
  return (
    <View testID="studioEditorResult" style={[styles.screen, { paddingBottom: bottom }]}>
      <Header renderCross onPress={navigation.goBack} titleText={t('studioEditorResultScreenTitle')} />
      <EditedMedium {...params} />
      <View style={styles.controls}>
        <Text variant="semiBold14" style={styles.question}>
          {t('studioEditorResultScreenSubTitle')}
        </Text>
        <CustomPressable disabled={isAdded} buttonStyle={[styles.row, isAdded && styles.done]} onPress={add}>
          <Text variant="medium14">{t('multiTimelineModalStudioButtonText')}</Text>
          <TimeLineIcon bold />
        </CustomPressable>
        <CustomPressable buttonStyle={styles.row} onPress={share}>
          <Text variant="medium14">{t('Share')}</Text>
          <NewShare width={24} height={24} />
        </CustomPressable>
        <Animated.View
          style={[styles.next, rising, { transform: [{ translateY: hasBegun ? 0 : 300 }] }]}
          aria-hidden={!hasBegun}
        >
          <SolidButton
            title={t('studioEditorEditNewButton')}
            width="100%"
            disabled={!hasBegun}
            func={() => openStudio({ shouldOpenImgly: true })}
          />
        </Animated.View>
      </View>
      <Preloader showPreloader={(isLoading && !isChoosing) || shareLoading} />
      <BottomSheet
        isShown={isChoosing}
        height="90%"
        isClosable={!isLoading}
        label={t('multiTimelineModalStudioTitle')}
        onDismiss={() => setIsChoosing(false)}
      >
        <MultiTimelineModal
          isMediaFromStudio
          mediaType={mediaType}
          selectedItemsCount={1}
          timelineId={timelineId}
          usedTimelines={usedTimelines}
          isLoading={isLoading}
          setIsLoading={setIsLoading}
          onSaveToTimelines={save}
        />
      </BottomSheet>
      <LeaveModal {...question} />
    </View>
  )
}

/**
 * Moves the button for a new edit up from 300 below its place, in 300 milliseconds, when
 * `hasBegun` turns true. Until then it is disabled and hidden from screen readers, since it is
 * rendered from the start.
 */
const rising = { transitionProperty: 'transform', transitionDuration: 300 } as const

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: white },
  controls: { paddingHorizontal: 25, paddingBottom: 15 },
  question: { marginVertical: 24, textAlign: 'center' },
  row: { flexDirection: 'row', justifyContent: 'space-between', height: 44, marginBottom: 6 },
  done: { opacity: 0.5 },
  next: { marginTop: 10 },
})
