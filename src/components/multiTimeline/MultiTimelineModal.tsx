/*
 * Lets the user tick the Timelines that something is saved to, and hands their ids to the caller.
 * The subjects are read from the store once, at mounting, then narrowed to those that can still be
 * added to. Ticks have a state of their own; `chosen`, what the same narrowing leaves of them,
 * feeds the checkboxes, the button and the save. Saving raises the caller's loading flag, passes
 * the ids on and switches to the first of them. A refusal for full storage arrives through the
 * store, not through the callback.
 */
import { FlashList, type FlashListRef } from '@shopify/flash-list'
import { useMemo, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { storageFullPopUp } from '@/bridge/popUps'
import { useWhenever } from '@/components/useWhenever'
import { useTranslation } from '@/localization/translate'
import { type AccountSubject, type FollowedSubject, store, useCustomSelector, WorkflowRunner } from '@/store'
import { SolidButton } from '../buttons/SolidButton'
import { SelectionTrayList, type TrayItem } from '../devicePhotos/SelectionTrayList'
import { Text } from '../Text'
import { bgDefault, btnDefault, btnDisabled, DeviceMetrics, txtDisabled, txtIcnDefault } from '../tokens'
import { SubjectItemModeEnum, SubjectListItem } from '../widgets/SubjectListItem'
import { writableSubjects } from './writableSubjects'

interface MultiTimelineModalProps<Item extends TrayItem> {
  selectedItemsCount: number
  /** Gets the chosen Timelines in the order in which they were ticked. */
  onSaveToTimelines: (timelineIds: string[]) => void
  /** The caller is saving. */
  isLoading: boolean
  /**
   * Called with `true` before `onSaveToTimelines`, and with `false` just after a refusal for full
   * storage. Ending the loading in other cases is up to the caller.
   */
  setIsLoading: (isLoading: boolean) => void
  /** For something that was just made in the Studio. */
  isMediaFromStudio?: boolean
  mediaType?: 'photo' | 'video'
  /** The Timeline that is ticked at first, in place of the one on screen. */
  timelineId?: string
  /** Where it is already. Then no Timeline is ticked at first. */
  usedTimelines?: readonly string[]
  selectedImages?: readonly Item[]
  /**
   * Takes effect only together with `selectedImages` and both press handlers; without one of them
   * the tray is left out.
   */
  showSelectedImageList?: boolean
  onPressSelectedImage?: (item: Item) => void
  onLongPressSelectedImage?: (item: Item, index: number) => void
}

const untilScroll = 800

/** To which Timelines does it go? The content of a sheet, which its caller closes. */
export function MultiTimelineModal<Item extends TrayItem>(props: MultiTimelineModalProps<Item>) {
  const { selectedItemsCount, onSaveToTimelines, isLoading, setIsLoading, usedTimelines } = props
  const {
    timelineId,
    isMediaFromStudio = false,
    mediaType,
    selectedImages,
    onPressSelectedImage,
    onLongPressSelectedImage,
  } = props
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const list = useRef<FlashListRef<AccountSubject | FollowedSubject>>(null)
  // Kept from the first render, so that rows do not move or appear under the user's finger. Later
  // changes in the store can only hide rows or bring hidden ones back.
  const [offered] = useState(() => writableSubjects(store.getState()))
  // Even an empty `usedTimelines` counts as given, and leaves everything unticked.
  const [ticked, setTicked] = useState(() => (usedTimelines ? [] : firstChoice(offered, timelineId)))
  // The right to add can be taken back meanwhile.
  const writable = useCustomSelector((state) =>
    writableSubjects(state)
      .map(({ timelineId }) => timelineId)
      .join(),
  )
  // `writable` is one joined string and compares by value, so the list keeps its identity until an
  // id in it changes.
  const rows = useMemo(() => offered.filter(({ timelineId }) => writable.includes(timelineId)), [offered, writable])
  // `ticked` itself is not cleaned up: with B and A ticked, losing the right to A leaves [B], and
  // getting it back gives [B, A] again, in the old order.
  const chosen = ticked.filter((id) => writable.includes(id))
  useStorageRefusal(rows, setIsLoading)

  useWhenever([], () => {
    const index = rows.findIndex(({ timelineId }) => timelineId === chosen[0])
    // Covers -1, when nothing is ticked, as well as 0, when the ticked row is at the top already.
    if (index < 1) return
    const timer = setTimeout(() => list.current?.scrollToIndex({ index, animated: true }), untilScroll)
    return () => clearTimeout(timer)
  })

  const toggle = (uid: string) => {
    const timelineId = rows.find((row) => row.uid === uid)?.timelineId ?? ''
    // A new tick goes to the end, which keeps the order that the caller is promised. Unticking and
    // ticking A again turns [A, B] into [B, A], and saving then switches to B.
    setTicked((before) =>
      before.includes(timelineId) ? before.filter((id) => id !== timelineId) : [...before, timelineId],
    )
  }

  // An empty selection blocks saving, but a missing one does not: `undefined !== 0` holds, so
  // callers that pass no images can still save.
  const isReady = chosen.length > 0 && selectedImages?.length !== 0
  const save = () => {
    const [first = ''] = chosen
    setIsLoading(true)
    onSaveToTimelines(chosen)
    // Does not wait for the save, whose outcome is unknown here since the callback returns
    // nothing. The Timeline ticked first is the one switched to.
    WorkflowRunner.run(['subjects', 'switchToTimeline'], { timelineId: first })
  }

  // Depends on how many Timelines are offered, not on how many are ticked.
  const context = rows.length === 1 ? 'single' : undefined
  return (
    <View style={styles.content}>
      <Text role="heading" variant="bold16" style={styles.title}>
        {isMediaFromStudio ? t('multiTimelineModalStudioTitle') : t('multiTimelineModalTitle', { context })}
      </Text>
      {!isMediaFromStudio && (
        <Text variant="semiBold14" style={styles.subtitle}>
          {t('multiTimelineModalSubTitle', { count: selectedItemsCount })}
        </Text>
      )}
      {props.showSelectedImageList && selectedImages && onPressSelectedImage && onLongPressSelectedImage && (
        <SelectionTrayList
          showOnlyList
          selectedImages={selectedImages}
          onPressSelectedImage={onPressSelectedImage}
          onLongPressSelectedImage={onLongPressSelectedImage}
        />
      )}
      {isMediaFromStudio && (
        <Text variant="semiBold14" style={styles.banner}>
          {t(mediaType === 'photo' ? 'multiTimelineModalStudioBannerImage' : 'multiTimelineModalStudioBannerVideo')}
        </Text>
      )}
      <View style={styles.list}>
        <FlashList
          ref={list}
          data={rows}
          extraData={chosen}
          keyExtractor={({ uid }) => uid}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={{ paddingBottom: bottom + 100 }}
          renderItem={({ item }) => (
            <SubjectListItem
              item={{
                ...item,
                checked: chosen.includes(item.timelineId),
                disabledItem: usedTimelines?.includes(item.timelineId) || undefined,
              }}
              mode={SubjectItemModeEnum.CHECKBOX}
              onSubjectPress={toggle}
            />
          )}
        />
      </View>
      <View style={[styles.button, { bottom: bottom + 15 }]}>
        <SolidButton
          title={t('multiTimelineModalSubmitButtonText', { context })}
          width={DeviceMetrics.window.width - 30}
          color={isReady ? btnDefault : bgDefault}
          colorTitle={isReady ? txtIcnDefault : txtDisabled}
          shouldRenderLoadingAnimation
          loading={isLoading}
          disabled={!isReady || isLoading}
          func={save}
        />
      </View>
    </View>
  )
}

/** The wanted Timeline, or the first one where that takes nothing. */
function firstChoice(rows: readonly AccountSubject[], timelineId = store.getState().timelineId) {
  // With rows A, B and C, a wanted C gives [C]. One that is not among them, such as a Timeline the
  // user may not add to, gives [A], and no rows give an empty choice.
  const first = rows.find((row) => row.timelineId === timelineId) ?? rows[0]
  return first ? [first.timelineId] : []
}

/** Says whose storage is full, once the service has refused for that. What was chosen stays. */
function useStorageRefusal(
  subjectsList: (AccountSubject | FollowedSubject)[],
  setIsLoading: (isLoading: false) => void,
) {
  const full = useCustomSelector((state) => state.timelinesWithFullStorage)

  useWhenever([full], () => {
    if (!full) return
    // Frees the button, which is disabled while loading, so that another choice can be sent.
    setIsLoading(false)
    storageFullPopUp({ multiTimelineError: true, subjectsList, timelineIds: full })
  })
}

const styles = StyleSheet.create({
  content: { flex: 1 },
  title: { textAlign: 'center', paddingHorizontal: 15 },
  subtitle: { marginTop: 6, marginBottom: 15, textAlign: 'center' },
  banner: {
    margin: 15,
    padding: 15,
    borderRadius: 8,
    overflow: 'hidden',
    textAlign: 'center',
    backgroundColor: btnDisabled,
  },
  list: { flex: 1 },
  button: { position: 'absolute', start: 15 },
})
