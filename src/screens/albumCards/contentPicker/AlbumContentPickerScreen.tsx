/*
 * Switches between two views by `pick`: the gallery for choosing from the device, and the
 * arrangement of what the card is to hold. Both are fed by one `useAlbumPickerData`, so the choice
 * and the content are shared between them. From the arrangement, adding opens a sheet that leads
 * back to the gallery or on to the audio and journal screens, which get the same params. The
 * question about leaving and the preloader lie over either view.
 */
import { useNavigation } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { albumPickerMaxPickedPopUp } from '@/bridge/popUps'
import type { RootParams } from '@/bridge/routes'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Warning } from '@/components/icons/Warning'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { accentDefault, textStyles, white } from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { nameOn, store, useCustomSelector } from '@/store'
import { AddContentToCardSheet } from '../AddContentToCardSheet'
import { ArrangementView } from './ArrangementView'
import { GalleryView } from './GalleryView'
import { openDraft } from './openDraft'
import { roomLeft } from './saveContent'
import { useAlbumPickerData } from './useAlbumPickerData'

interface AlbumContentPickerScreenProps {
  route: { params: RootParams['AlbumContentPicker'] }
}

/** Fills a card: chooses from the device, and arranges what was chosen, recorded and written until it is saved. */
export function AlbumContentPickerScreen({ route }: AlbumContentPickerScreenProps) {
  const [params] = useState(route.params) // whoever comes back to it another way still fills a suggestion
  const { title, editingMode = false } = params
  const { t } = useTranslation()
  const navigation = useNavigation()
  const addContent = useRef<BottomSheetRef>(null)
  // Called here and not inside a view, because the views replace each other and state of their own
  // would be lost with each switch.
  const data = useAlbumPickerData(params)
  const { timelineId, pick, setPick, content, selection, library, marks, isLimited, isBusy, question } = data
  const babyName = useCustomSelector(nameOn(timelineId))
  // Closes the gallery, and also the arrangement, with one exception: in `reorderMode` outside
  // `editingMode`, closing calls `content.undoRearranging` instead.
  const leave = navigation.goBack

  const add = () => {
    // `roomLeft(params)` gives a function of the state, which is applied at the press, so items
    // added since the last render count. With room for 1 more the sheet opens; at 0 the popup
    // comes instead.
    if (roomLeft(params)(store.getState()) < 1) albumPickerMaxPickedPopUp()
    else addContent.current?.present()
  }
  // Wraps what a button of the sheet does, so that the view is switched or the next screen opened
  // after the sheet has been dismissed and not beneath it.
  const adding = (open: () => void) => async () => {
    await addContent.current?.dismiss()
    open()
  }

  return (
    <View testID="albumContentPicker" style={styles.screen}>
      {pick ? (
        <GalleryView
          babyName={babyName}
          title={title}
          library={library}
          marks={marks}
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
          removeItem={data.removeItem}
          switchPreloader={data.setIsEditorOpen}
          onPress={(draft) => openDraft(draft, params)}
          onAdd={add}
          onClose={content.reorderMode && !editingMode ? content.undoRearranging : leave}
          onSave={data.save}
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
          // The main button doesn't leave the screen: it closes the question and swaps the gallery
          // for the arrangement. Discarding goes through `question.onLeave` instead.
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

/**
 * In `discardTitle` the colour stands after the spread, so it overrides one that the text style
 * may bring.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  discard: { height: 44, marginTop: 5 },
  discardTitle: { ...textStyles.semiBold16, color: accentDefault },
})
