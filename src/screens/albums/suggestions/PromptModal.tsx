/*
 * Shows the suggestion sheet: one card on show, up to three in boxes, a shuffle control and a
 * button that opens the album of the card on show. The cards and their loading state come from
 * useSuggestions, and the tiles report presses back to pressCard, which swaps them through choose.
 * The prompt on show drives both the gradient reported to the parent and the target of the button.
 * Before it navigates, the button makes sure that this album is loaded on the device.
 */
import { useNavigation } from '@react-navigation/native'
import { useMemo, useRef } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { requestFailedPopUp } from '@/bridge/popUps'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { SolidButton } from '@/components/buttons/SolidButton'
import { UpdateIcon } from '@/components/icons/menu/UpdateIcon'
import { rememberSheets } from '@/components/sheets/openSheets'
import { Text } from '@/components/Text'
import { DeviceMetrics, white, white20 } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useStableCallback } from '@/components/useStableCallback'
import { useWhenever } from '@/components/useWhenever'
import type { GradientRecord } from '@/components/widgets/CustomBackground'
import { requestMediaLibrary } from '@/deviceAccess/photosCameraMicrophone'
import { useTranslation } from '@/localization/translate'
import { impact } from '@/platform/device/haptics'
import { FetchStatus, StateHelper, store, useCustomSelector, WorkflowRunner } from '@/store'
import { albumById } from '@/workflows/albums/cardItems'
import { checkAlbumsStatus, updateAlbums } from '@/workflows/updates'
import { onShow, type SuggestionCard } from './cards'
import { PromptCardTile } from './PromptCardTile'
import { PromptCardTileWrapper } from './PromptCardTileWrapper'
import { canvasPromptsHeight, canvasPromptsWidth, isLowWindow, pictureLefts, promptButtonTop } from './promptSizes'
import { useSuggestions } from './useSuggestions'

interface PromptModalProps {
  /**
   * Called before the navigation to an album, and also handed to useSuggestions.
   */
  closeModal: () => void
  /** Told the colours of the album whose card is on show, if it has any. */
  onChangeActiveItem: (gradient?: GradientRecord) => void
}

/** The cards change places for about this long, and take no further taps. */
const untilSwapped = 400

/** Suggests a moment to keep next, and others to choose from or to shuffle. */
export function PromptModal({ closeModal, onChangeActiveItem }: PromptModalProps) {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const navigation = useNavigation()
  const { cards, isLoading, choose, shuffleControl } = useSuggestions(closeModal)
  const [isBusy, run] = useBusy()
  // A ref, because the time of the last press matters to the next press only and needs no render.
  const swappedAt = useRef(0)
  // Undefined while there are no cards, which the button and the gradient both have to allow for.
  const active = onShow(cards)?.prompt
  const lefts = useMemo(() => pictureLefts(cards.length), [cards.length])
  // A swap changes place but not the position in the array, so the boxes must be sorted. After
  // card 2 of four is chosen, the array holds places 2, 1, 0, 3 and the boxes are cards 1, 0, 3.
  // filter makes a new array, so sort leaves cards untouched.
  const boxes = cards.filter(({ place }) => place > 0).sort((one, other) => one.place - other.place)

  const gradient = active?.album.gradientColor?.gradient
  useWhenever([active?.id], () => {
    // A gradient counts only with both colours and locations. Otherwise undefined is reported, so
    // the parent doesn't keep the colours of the previous card.
    onChangeActiveItem(gradient?.colors?.length && gradient.locations?.length ? gradient : undefined)
  })

  const pressCard = useStableCallback(({ id, place }: SuggestionCard) => {
    // After a press at 0 ms, one at 300 ms is dropped and one at 450 ms goes through. A dropped
    // press doesn't prolong the wait.
    if (Date.now() - swappedAt.current < untilSwapped) return
    swappedAt.current = Date.now()
    // The time is set before this, so a press on the card on show holds back the others for a
    // while, too.
    if (place === 0) return
    impact('medium')
    choose(id)
  })

  // Serves as a selector with the state passed in, and as a plain call that reads the store at
  // that moment. capture needs the second form, since a value from the render would be out of date
  // after an await.
  const isAlbumThere = (state = store.getState()) => !!active && !!albumById(state, active.album.id)
  // The button shows its loading state only while busy and without the album. With the album
  // there, asking for photo access shows no spinner.
  const hasToWait = !useCustomSelector(isAlbumThere)

  const capture = () =>
    run(async () => {
      // Taken before the first await, so that the check further down compares with the sheets as
      // they were at the press.
      const isOpen = rememberSheets()
      // Without access to the photos nothing else happens and the sheet stays open.
      if (!active || !(await requestMediaLibrary())) return
      if (!isAlbumThere()) await updateAlbums() // waits for a load that is on its way
      // The albums are fetched in full only if the album is still not there and checkAlbumsStatus
      // gives no true result. A failed fetch shows the pop-up and leaves the sheet open for
      // another try.
      if (!isAlbumThere() && !(await checkAlbumsStatus())) {
        const status = await WorkflowRunner.run(['albums', 'getAlbumsData'])
        if (status !== FetchStatus.SUCCESS) return requestFailedPopUp()
      }
      if (!isOpen() || !isAlbumThere()) return // for an album that is gone, something else is suggested
      closeModal()
      // active belongs to the render in which the button was pressed, so the album opened is the
      // one that was on show then, even if the cards have changed during the waiting.
      const { album } = active
      StateHelper.setIn(['activeAlbumsTab'], 'brisvale')
      navigation.navigate('AlbumCollections', {
        id: album.id,
        title: album.name,
        color: album.color?.colorCode,
        collectionColor: album.collectionColor,
        isReserved: 1,
        coverLink: active.coverUrl ?? '',
        isPrivateAlbum: !album.isPublic,
        promptData: { id: active.id, cardName: active.name },
        shouldScroll: true,
      })
    })

  // The tiles come after the panel, so they are drawn over its boxes. Their key is the id of the
  // card and not of the prompt: a swap moves the mounted tiles, and a shuffle changes what they
  // show.
  const content = (
    <>
      <View style={isLowWindow ? styles.scrolledHeading : styles.heading}>
        <Text variant="bold24" role="heading">
          {t('AddABrisval')}
        </Text>
      </View>
      <View style={styles.canvas}>
        <View style={styles.button}>
          <SolidButton
            title={t('promptModalButtonText')}
            color={white}
            width={DeviceMetrics.window.width - 30}
            shouldRenderLoadingAnimation
            loading={isBusy && hasToWait}
            func={capture}
          />
        </View>
        {cards.length > 0 && (
          <View style={styles.panel}>
            <View style={styles.panelHeader}>
              <CustomPressable pressedOpacity={0.5} {...shuffleControl}>
                <Text variant="semiBold18">{t('promptModalSuggestionTitle')}</Text>
              </CustomPressable>
              <CustomPressable
                aria-label={t('refresh')}
                pressedOpacity={0.5}
                buttonStyle={isLoading && styles.waiting}
                {...shuffleControl}
              >
                <UpdateIcon />
              </CustomPressable>
            </View>
            <View style={styles.boxes}>
              {boxes.map(({ prompt }, index) => (
                <PromptCardTileWrapper key={index} loading={isLoading} customKey={prompt.id} index={index} />
              ))}
            </View>
          </View>
        )}
        {cards.map((card) => (
          <PromptCardTile
            key={card.id}
            card={card}
            left={lefts[card.place] ?? 0}
            promptLoading={isLoading}
            onPressItem={pressCard}
          />
        ))}
      </View>
    </>
  )
  // A low window scrolls. In the other layout the heading takes the free height through flex: 1
  // and so pushes the canvas to the bottom.
  if (isLowWindow) return <ScrollView contentContainerStyle={{ paddingBottom: bottom }}>{content}</ScrollView>
  return <View style={[styles.sheet, { paddingBottom: bottom }]}>{content}</View>
}

const styles = StyleSheet.create({
  sheet: { flex: 1 },
  /** Level with the cross. */
  heading: { flex: 1, alignItems: 'center', marginTop: -32, pointerEvents: 'none' },
  scrolledHeading: { alignItems: 'center', paddingBottom: 12 },
  canvas: { width: canvasPromptsWidth, height: canvasPromptsHeight },
  button: { position: 'absolute', top: promptButtonTop, alignSelf: 'center' },
  panel: {
    position: 'absolute',
    start: 4,
    end: 4,
    bottom: 0,
    borderRadius: 12,
    backgroundColor: white20,
  },
  panelHeader: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingStart: 15,
    paddingEnd: 8,
    paddingVertical: 4,
  },
  boxes: { flexDirection: 'row', justifyContent: 'center' },
  waiting: { opacity: 0.5 },
})
