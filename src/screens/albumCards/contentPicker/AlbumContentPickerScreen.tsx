import { StackActions, useNavigation } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { albumPickerMaxPickedPopUp } from '@/bridge/popUps'
import type { RootParams } from '@/bridge/routes'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { useDeviceLibrary } from '@/components/devicePhotos/useDeviceLibrary'
import { useLimitedAccess } from '@/components/devicePhotos/useLimitedAccess'
import { useLeaving } from '@/components/forms/useLeaving'
import { Warning } from '@/components/icons/Warning'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { useScreenBack } from '@/components/navigation/useHardwareBack'
import { useRightToStay } from '@/components/navigation/useRightToStay'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { accentDefault, textStyles, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { type CardContentDraft, nameOn, store, useCustomSelector } from '@/store'
import { isUnsaved } from '@/workflows/albums/cardDrafts'
import { timelineToFill } from '@/workflows/albums/cardItems'
import { AddContentToCardSheet } from '../AddContentToCardSheet'
import { ArrangementView } from './ArrangementView'
import { GalleryView } from './GalleryView'
import { isHomeless } from './keptDrafts'
import { openDraft } from './openDraft'
import { roomLeft, saveContent } from './saveContent'
import { useCardContent } from './useCardContent'
import { useCardSelection } from './useCardSelection'
import { useKeptDrafts } from './useKeptDrafts'

interface AlbumContentPickerScreenProps {
  route: { params: RootParams['AlbumContentPicker'] }
}

const mediaTypes: DeviceAsset['mediaType'][] = ['photo', 'video']

/** Fills a card: chooses from the device, and arranges what was chosen, recorded and written until it is saved. */
export function AlbumContentPickerScreen({ route: { params } }: AlbumContentPickerScreenProps) {
  const { title, editingMode = false } = params
  const { t } = useTranslation()
  const navigation = useNavigation()
  const addContent = useRef<BottomSheetRef>(null)
  const [timelineId] = useState(() => timelineToFill(params.albumId))
  const babyName = useCustomSelector(nameOn(timelineId))
  const hasComeBack = useKeptDrafts(params, timelineId)
  const content = useCardContent()
  const { contentForAdding, reorderMode } = content
  const [pick, setPick] = useState(() => !hasComeBack && (!!params.picking || !contentForAdding.length))
  const [isEditorOpen, setIsEditorOpen] = useState(false)
  const [isSaving, run] = useBusy()
  const isBusy = isSaving || isEditorOpen
  const { question, setFree } = useLeaving(() => {
    const drafts = store.getState().contentForAdding
    const lost = pick || !editingMode ? drafts : drafts.filter(isUnsaved) // another order is quickly made again
    return lost.length > 0 && !isHomeless(params, timelineId)
  })

  const selection = useCardSelection(params, () => setPick(false))
  const library = useDeviceLibrary({ isShown: pick, mediaTypes, recentsTitle: t('recents'), opensLastAlbum: false })
  const { isLimited, remember } = useLimitedAccess({
    library,
    isMarked: ({ uri }) => contentForAdding.some(({ originalUri }) => originalUri === uri),
    onNewlyAllowed: selection.add,
  })

  const leave = navigation.goBack
  useRightToStay('create_album', timelineId, () => {
    // What was put together stays with the one who made it.
    if (!contentForAdding.length && !selection.selectedImages.length) leave()
  })
  const isWorking = isBusy || selection.isMediaProcessing
  useScreenBack(() => !isWorking && content.undoRearranging(), isWorking || (reorderMode && !editingMode))

  const add = () => {
    if (roomLeft(params)(store.getState()) < 1) albumPickerMaxPickedPopUp()
    else addContent.current?.present()
  }
  const adding = (open: () => void) => async () => {
    await addContent.current?.dismiss()
    open()
  }
  const removeItem = (draft: CardContentDraft) => {
    content.removeItem(draft)
    selection.deselect(draft.originalUri)
  }

  const save = () =>
    run(async () => {
      const outcome = await saveContent(params, content.removed, content.forgetRemoved)
      if (outcome === 'failed') return
      remember()
      setFree()
      if (editingMode)
        navigation.dispatch(StackActions.pop(2)) // the card's viewer goes, too
      else navigation.goBack()
    })

  return (
    <View testID="albumContentPicker" style={styles.screen}>
      {pick ? (
        <GalleryView
          babyName={babyName}
          title={title}
          library={library}
          selection={selection}
          isLimited={isLimited}
          onClose={leave}
        />
      ) : (
        <ArrangementView
          babyName={babyName}
          title={title}
          content={content}
          isBusy={isBusy}
          removeItem={removeItem}
          switchPreloader={setIsEditorOpen}
          onPress={(draft) => openDraft(draft, params)}
          onAdd={add}
          onClose={reorderMode && !editingMode ? content.undoRearranging : leave}
          onSave={save}
        />
      )}
      <Preloader showPreloader={selection.isMediaProcessing} />
      <BottomSheet ref={addContent} label={t('addContentToBrisvaleTitle')}>
        <AddContentToCardSheet
          cardName={params.cardName}
          coverUrl={params.link}
          color={params.collectionColor}
          onAddMedia={adding(() => setPick(true))}
          onAddAudio={adding(() => navigation.navigate('AudioRecordInfo', { albumData: params }))}
          onAddJournal={adding(() => navigation.navigate('JournalInfo', { albumData: params }))}
        />
      </BottomSheet>
      <ConfirmModal
        stateModal={question.stateModal}
        closeModal={question.closeModal}
        icon={<Warning />}
        title={t('albumPickerExitModalTitle')}
        description={t('albumPickerExitModalDescription')}
        buttonTitle={t('albumPickerExitModalButtonText')}
        onConfirmPress={() => {
          question.closeModal()
          setPick(false)
        }}
        extraButton={
          <CustomPressable
            title={t('discardButtonText')}
            buttonStyle={styles.discard}
            titleStyle={styles.discardTitle}
            onPress={question.onLeave}
          />
        }
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  discard: { height: 44, marginTop: 5 },
  discardTitle: { ...textStyles.semiBold16, color: accentDefault },
})
