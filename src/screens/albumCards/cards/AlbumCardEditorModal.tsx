/*
 * Makes a new card or changes an existing one, depending on whether card data is passed in. The
 * title and the chosen cover live in local state, feed the preview and are sent only by save,
 * through createCard or updateCard. A creation that is not finished leaves its result in made,
 * which the next try hands back to createCard. Closing by the header or the modal goes through
 * leave, which may fold the cover picker or ask first. The covers come from the store and are
 * requested if it has none.
 */
import { type ComponentRef, useEffect, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { requestFailedPopUp } from '@/bridge/popUps'
import type { CardTapItem } from '@/bridge/toasts'
import { NameField } from '@/components/albums/NameField'
import { PandaArt } from '@/components/art/PandaArt'
import { SolidButton } from '@/components/buttons/SolidButton'
import { Header } from '@/components/headers/Header'
import { LeaveModal } from '@/components/modals/LeaveModal'
import { Modal } from '@/components/modals/Modal'
import { TwoButtonConfirmModal } from '@/components/modals/TwoButtonConfirmModal'
import { useRightToStay } from '@/components/navigation/useRightToStay'
import { accentDefault, bgDefault, DeviceMetrics, selectorDefault, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import { hideKeyboard } from '@/platform/input/keyboard'
import { randomId } from '@/platform/randomId'
import { AlbumCoverPicker } from '@/screens/albums'
import { store, useCustomSelector, WorkflowRunner } from '@/store'
import { type AlbumCard, getCorrectCardData } from '@/workflows/albums/albumCards'
import { timelineOfAlbum } from '@/workflows/albums/cardItems'
import { CardFace } from '../CardFace'
import { createCard, updateCard } from './saveCard'

interface AlbumCardEditorModalProps {
  album: { id: string; title: string; color?: string }
  /** Without one a new card is made. */
  currentCardData?: AlbumCard
  /** The new card is for the post that is being copied. */
  openCreateCardModal?: boolean
  /** Something new is in the album. */
  onCreateAlbumCollection: () => void
  /**
   * Called after a finished save and when leaving, and also handed to useRightToStay.
   */
  onClose: () => void
}

const maxLength = 36

/** Gives a card its name and, as long as it is empty, its cover. */
export function AlbumCardEditorModal(props: AlbumCardEditorModalProps) {
  const { album, currentCardData: card, openCreateCardModal = false, onCreateAlbumCollection, onClose } = props
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const covers = useCovers()
  // Read from the card on mounting only, so newer card data does not overwrite what is being
  // typed. To edit another card the modal must be mounted anew.
  const [title, setTitle] = useState(card?.metadata.name ?? '')
  // Holds only what was picked here. Unset means the cover is unchanged, which leave and save both
  // rely on.
  const [chosenCover, setChosenCover] = useState<{ id?: string; file_path: string }>()
  // While set, the picker takes the whole space below the header, in place of the preview, the
  // name and the button.
  const [isExpanded, setIsExpanded] = useState(false)
  const [isConfirming, setIsConfirming] = useState(false)
  // Made once on mounting, so that every try to save the same new card carries the same id.
  const [draftId] = useState(randomId)
  /** The new card, as long as only the post is missing in it. */
  const [made, setMade] = useState<CardTapItem>()
  const [isBusy, run] = useBusy()
  const name = useRef<ComponentRef<typeof NameField>>(null)
  // The timeline is read from the store at each render, without subscribing to it.
  useRightToStay('create_album', timelineOfAlbum(store.getState(), album.id), onClose)

  // A new card has nothing to read, so it falls back to no items and no link and is treated as
  // empty.
  const { cardItems = [], firstPostForCover, link = null } = card ? getCorrectCardData(card) : {}
  const isFilled = cardItems.length > 0
  const present = card?.metadata.coverUrl
  // The picked cover comes first, then the card's own, then the first of the library. The card's
  // own has an address but no id. A new card can therefore be saved without picking: it takes the
  // first library cover, provided the covers have arrived.
  const cover = chosenCover ?? (present ? { file_path: present } : covers?.[0])
  // Both sides are trimmed, so adding a space to the end of a name is no change. For a new card
  // the comparison is with an empty name, and any visible character counts.
  const isRenamed = title.trim() !== (card?.metadata.name ?? '').trim()

  const leave = () => {
    // A save under way cannot be left, since its outcome is still to be handled here.
    if (isBusy) return
    // With the picker open the first press only folds it, and it takes a second one to leave. The
    // question comes only for unsaved changes, and no longer once made is set, because the card
    // then exists already.
    if (isExpanded) setIsExpanded(false)
    else if (!made && (isRenamed || chosenCover)) setIsConfirming(true)
    else onClose()
  }

  const save = () =>
    run(async () => {
      // A name of spaces alone counts as empty: the field signals it and nothing is sent.
      if (!title.trim()) return name.current?.signalEmptyTitle()
      hideKeyboard() // what is typed while the folder is saved would be lost
      if (card) {
        // Undefined stands for unchanged. Picking a cover without touching the name sends the
        // cover's id and no name.
        const changes = { albumId: album.id, name: isRenamed ? title : undefined, coverId: chosenCover?.id }
        // If the update does not succeed the modal stays open with everything that was entered.
        if (await updateCard(card.metadata.id, changes)) onClose()
        return
      }
      // The check for an id is needed because a cover taken from the card itself has only its
      // address.
      const coverId = cover && 'id' in cover ? cover.id : undefined
      if (!coverId) return requestFailedPopUp() // the covers have not come
      const form = { albumId: album.id, name: title, coverId, draftId }
      const outcome = await createCard(form, openCreateCardModal, made)
      // Must come before the check for isDone: an unfinished outcome may carry a card that was
      // already made, and the next press of the button has to pass it on.
      setMade(outcome.made)
      if (!outcome.isDone) return
      // Reached only when all is done, so the album is not told of a card whose post is still
      // missing.
      onCreateAlbumCollection()
      onClose()
    })

  // Built once and placed either inside the scroll view or alone when expanded. The covers belong
  // to the store, so the setter for them does nothing. A filled card disables the picker, as its
  // face comes from its content.
  const picker = (
    <AlbumCoverPicker
      coversState={covers ?? undefined}
      setCoversState={() => {}}
      activeCover={cover}
      setActiveCover={setChosenCover}
      expand={isExpanded}
      setExpand={setIsExpanded}
      disabled={isFilled}
      disableImagePicker
      activeColor={selectorDefault}
      substrateColor={white}
    />
  )

  // While a save runs, touches on the content are switched off so that name and cover stay as
  // sent. The preview shows the link of a filled card, otherwise the current cover. A card being
  // edited and a new one have separate questions on leaving, and never both at once.
  return (
    <Modal isShown onClose={leave} label={t('editAlbumCardModalTitle')}>
      <View style={styles.screen}>
        <Header
          renderCross
          disabledCross={isBusy}
          titleText={isExpanded ? t('imageLibrary') : card ? title : t('editAlbumCardModalTitle')}
          subtitleText={isExpanded ? undefined : t('createAlbumCardModalSubTitle', { albumName: album.title })}
          onPress={leave}
        />
        {isExpanded ? (
          picker
        ) : (
          <>
            <ScrollView
              pointerEvents={isBusy ? 'none' : 'auto'}
              keyboardShouldPersistTaps="handled"
              contentContainerStyle={styles.content}
            >
              <CardFace
                name={title || t('createAlbumCardModalDefaultTitle')}
                color={album.color}
                link={getCachedUrl((isFilled ? link : cover?.file_path) ?? '')}
                firstItem={firstPostForCover}
                itemCount={cardItems.length}
                isProcessed
              />
              <NameField
                ref={name}
                value={title}
                placeholder={t('createAlbumCardModalPlaceholder')}
                maxLength={maxLength}
                color={white}
                onChange={setTitle}
              />
              {picker}
            </ScrollView>
            <View style={[styles.button, { paddingBottom: bottom + 10 }]}>
              <SolidButton
                title={t(card ? 'Save' : openCreateCardModal ? 'CreateAndAdd' : 'Create')}
                disabled={isBusy}
                shouldRenderLoadingAnimation
                loading={isBusy}
                func={save}
              />
            </View>
          </>
        )}
      </View>
      <LeaveModal stateModal={isConfirming && !!card} closeModal={() => setIsConfirming(false)} onLeave={onClose} />
      <TwoButtonConfirmModal
        stateModal={isConfirming && !card}
        closeModal={setIsConfirming}
        icon={<PandaArt shockPanda />}
        title={t('goBackCreateFolderAlertTitle')}
        description={t('goBackCreateFolderAlertSubTitle')}
        rejectButtonTitle={t('goBackCreateFolderNo')}
        onRejectPress={setIsConfirming}
        acceptButtonTitle={t('goBackCreateFolderAccept')}
        acceptButtonTitleStyles={styles.abandon}
        onConfirmPress={onClose}
      />
    </Modal>
  )
}

/** Those of the library. Who comes past the albums tab has none yet. */
function useCovers() {
  const covers = useCustomSelector((state) => state.albumCovers)
  useEffect(() => {
    // Asks for the first twenty covers, once per mounting and only if the store has none. They
    // arrive through the selector above, which draws the modal again.
    if (!store.getState().albumCovers?.length) WorkflowRunner.run(['albums', 'getCovers'], { skip: 0, take: 20 })
  }, [])
  return covers
}

const styles = StyleSheet.create({
  screen: {
    width: DeviceMetrics.window.width,
    flex: 1,
    backgroundColor: bgDefault,
  },
  content: { alignItems: 'center', gap: 30, paddingVertical: 20 },
  button: { alignItems: 'center', paddingTop: 10 },
  abandon: { color: accentDefault },
})
