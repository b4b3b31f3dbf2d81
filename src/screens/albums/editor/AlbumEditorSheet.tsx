/*
 * Edits an album in two steps, first its name and privacy, then its colour and cover, with a
 * preview above both. The values live in useAlbumForm, outside the views of the steps, so going
 * back and forth loses nothing. One button drives it all: goOn moves from the first step to the
 * second, and submit creates or updates from there. The sheet closes itself through onClose once
 * that has worked, and stays open with everything entered if it has not.
 */
import { type ComponentRef, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { NameField } from '@/components/albums/NameField'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { SolidButton } from '@/components/buttons/SolidButton'
import { ThinArrow } from '@/components/icons/ThinArrow'
import { Warning } from '@/components/icons/Warning'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { useRightToStay } from '@/components/navigation/useRightToStay'
import { useSetParams } from '@/components/navigation/useSetParams'
import { Text } from '@/components/Text'
import { bgDefault, DeviceMetrics, HIT_SLOP, selectorDefault, transparent } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { CustomSwitcher } from '@/components/widgets/CustomSwitcher'
import { Strip } from '@/components/widgets/Strip'
import { useTranslation } from '@/localization/translate'
import { randomId } from '@/platform/randomId'
import { type AlbumColor, store } from '@/store'
import { timelineOfAlbum } from '@/workflows/albums/cardItems'
import { AlbumCoverPicker } from './AlbumCoverPicker'
import { AlbumPreview } from './AlbumPreview'
import { submitAlbumCreate, submitAlbumUpdate } from './submitAlbum'
import { type EditedAlbum, useAlbumForm } from './useAlbumForm'

interface AlbumEditorSheetProps {
  /** Without it a new album is made. */
  currentAlbumData?: EditedAlbum
  /** Only the owner of a Timeline has something to keep from the others. */
  showPrivateToggle: boolean
  /** Closes the sheet that this lies in. */
  onClose: () => void
}

/**
 * Leaves 15 on either side: 330 in a window 360 wide.
 */
const width = DeviceMetrics.window.width - 30

/** Names an album, and then gives it its colour and cover. */
export function AlbumEditorSheet({ currentAlbumData: album, showPrivateToggle, onClose }: AlbumEditorSheetProps) {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const setParams = useSetParams<'AlbumCollections'>()
  const form = useAlbumForm(album)
  const { title, isPublic, color, cover } = form
  const [step, setStep] = useState<'name' | 'cover'>('name')
  // The buttons are left out while the name field has the focus.
  const [isTyping, setIsTyping] = useState(false)
  const [isExpanded, setIsExpanded] = useState(false)
  // Set when creating reports 'full'. Both ways out of that warning call onClose, so the whole
  // editor goes with it.
  const [isFull, setIsFull] = useState(false)
  // Drawn once for each mounted editor, so a second attempt after a failed one carries the same id
  // as the first.
  const [draftId] = useState(randomId)
  const [isBusy, run] = useBusy()
  const name = useRef<ComponentRef<typeof NameField>>(null)
  /** A notification can bring another child on screen while the album is being put together. */
  const [timelineId] = useState(() => {
    // Read once on mounting and not subscribed to. An album that is edited brings its own
    // Timeline; a new one gets the Timeline current at that moment.
    const state = store.getState()
    return timelineOfAlbum(state, album?.albumId ?? '') ?? state.timelineId ?? ''
  })
  // The right is checked for the Timeline fixed above, which need not be the one on screen by now.
  useRightToStay('create_album', timelineId, onClose)

  const submit = () =>
    run(async () => {
      // Without a colour nothing is sent and the sheet stays as it is.
      if (!color) return
      const wanted = { timelineId, title, isPublic, color, cover }
      if (!album) {
        const isDone = await submitAlbumCreate(wanted, draftId)
        // 'full' has to be tested before the general case, as it is truthy too and would otherwise
        // close the sheet without a warning. A falsy result leaves the sheet open for another try.
        if (isDone === 'full') setIsFull(true)
        else if (isDone) onClose()
        return
      }
      const shown = await submitAlbumUpdate(wanted, album.albumId, album.coverLink)
      // Only false itself means failure. Another empty result is a success with nothing to show
      // anew, so the sheet still closes, just without new params for the album's screen.
      if (shown === false) return
      if (shown) setParams(shown)
      onClose()
    })
  // A name of nothing but spaces does not count: "   " trims to an empty string, so the field
  // signals it and the step stays.
  const goOn = () => {
    if (step === 'cover') return submit()
    if (title.trim()) setStep('cover')
    else name.current?.signalEmptyTitle()
  }

  // One element for two places: within the second step, and alone when expanded. React mounts it
  // anew on moving between them, so whatever must outlast the move, such as the covers and the
  // chosen one, is held by the form.
  const picker = (
    <AlbumCoverPicker
      coversState={form.covers}
      setCoversState={form.setCovers}
      activeCover={cover}
      setActiveCover={form.setCover}
      expand={isExpanded}
      setExpand={setIsExpanded}
      activeColor={selectorDefault}
      substrateColor={bgDefault}
    />
  )
  // The expanded picker replaces the whole sheet, because its own ScrollView scrolls then and
  // would otherwise lie inside the one below. All the hooks have run by this point, and step is
  // still 'cover' when the list folds up.
  if (isExpanded) return picker

  return (
    <View style={[styles.sheet, { paddingBottom: bottom + 15 }]}>
      <View style={styles.header}>
        {step === 'cover' && (
          <CustomPressable
            aria-label={t('GoBack')}
            hitSlop={HIT_SLOP.big}
            buttonStyle={styles.back}
            onPress={() => setStep('name')}
          >
            <ThinArrow />
          </CustomPressable>
        )}
        <Text variant="bold16" role="heading">
          {t(album ? 'editCurrentAlbum' : 'newCustomAlbum')}
        </Text>
      </View>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <AlbumPreview title={title} isPublic={isPublic} colorCode={color?.colorCode} cover={cover} />
        {step === 'name' ? (
          <>
            <NameField
              ref={name}
              value={title}
              placeholder={`${t('NameYour')} ${t('album')}`}
              maxLength={25}
              onChange={form.setTitle}
              onFocusChange={setIsTyping}
            />
            {showPrivateToggle && (
              <View>
                <View style={styles.row}>
                  <Text variant="semiBold14">{t('Private').toUpperCase()}</Text>
                  <CustomSwitcher
                    width={52}
                    label={t('Private')}
                    isOn={!isPublic}
                    onChange={(isPrivate) => form.setIsPublic(!isPrivate)}
                  />
                </View>
                <Text variant="medium13" style={styles.description}>
                  {t('privateDescription')}
                </Text>
              </View>
            )}
          </>
        ) : (
          <>
            <ColorRow colors={form.colors} chosen={color} onChoose={form.setColor} />
            {picker}
          </>
        )}
      </ScrollView>
      {!isTyping && (
        <View style={styles.buttons}>
          <SolidButton
            title={t(step === 'name' ? 'Next' : album ? 'Save' : 'Create')}
            width={width}
            height={55}
            shouldRenderLoadingAnimation
            loading={isBusy}
            func={goOn}
          />
          {album && <CustomPressable title={t('Cancel')} titleStyle={styles.cancel} onPress={onClose} />}
        </View>
      )}
      <ConfirmModal
        stateModal={isFull}
        closeModal={onClose}
        icon={<Warning />}
        title={t('Caution')}
        description={t('warningModalMemoryText')}
        buttonTitle={t('Confirm')}
        onConfirmPress={onClose}
      />
    </View>
  )
}

interface ColorRowProps {
  colors: readonly AlbumColor[]
  chosen?: AlbumColor
  onChoose: (color: AlbumColor) => void
}

function ColorRow({ colors, chosen, onChoose }: ColorRowProps) {
  const { t } = useTranslation()
  const label = t('studioCustomizeChooseColor')
  return (
    <Strip role="radiogroup" aria-label={label} style={styles.colors} contentContainerStyle={styles.row}>
      {colors.map((color, i) => {
        // Compared by code and not by object or id, so a colour that comes from a saved album is
        // found among the offered ones even if it is another object.
        const isChosen = color.colorCode === chosen?.colorCode
        return (
          <CustomPressable
            key={color.id}
            role="radio"
            aria-label={`${label} ${i + 1}`}
            aria-checked={isChosen}
            buttonStyle={[styles.ring, { borderColor: isChosen ? selectorDefault : transparent }]}
            onPress={() => onChoose(color)}
          >
            <View style={[styles.circle, { backgroundColor: color.colorCode }, isChosen && styles.chosen]} />
          </CustomPressable>
        )
      })}
    </Strip>
  )
}

/**
 * The ring of 34 with a border of 2 leaves 30 inside, just the circle. A chosen circle is scaled
 * to 24, which leaves a gap of 3 all round between it and the ring. The row style serves both the
 * private switch and the content of the colour strip; there minWidth lets many colours grow beyond
 * the strip and scroll.
 */
const styles = StyleSheet.create({
  sheet: { flex: 1 },
  header: { height: 40, alignItems: 'center', justifyContent: 'center' },
  back: { position: 'absolute', start: 20, top: 8 },
  content: { alignItems: 'center', gap: 20, paddingVertical: 15 },
  row: {
    minWidth: width,
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingHorizontal: 15,
    borderRadius: 12,
    backgroundColor: bgDefault,
  },
  description: { marginTop: 8, marginHorizontal: 15 },
  colors: { flexGrow: 0, width, borderRadius: 12 },
  ring: { width: 34, height: 34, borderWidth: 2, borderRadius: 17 },
  circle: { width: 30, height: 30, borderRadius: 15 },
  chosen: { transform: [{ scale: 0.8 }] },
  buttons: { alignItems: 'center', gap: 15, paddingTop: 10 },
  cancel: { fontSize: 16 },
})
