/*
 * Builds the menu of an opened album out of the rights found in the album's data. An item the user
 * has no right to gets undefined in place of its callback. Making a card and filtering are handed
 * up to the screen, reordering goes through a flag in the store, and deleting opens a modal kept
 * here.
 */
import { useNavigation } from '@react-navigation/native'
import { type ReactNode, useState } from 'react'
import { AnalyticsButtons, type ButtonName } from '@/analytics/names'
import { DeleteAlbumModal } from '@/components/albums/DeleteAlbumModal'
import { MiniMenuAnimations } from '@/components/miniMenu/configuration'
import { MiniMenuButton } from '@/components/miniMenu/MiniMenuButton'
import { CONFETTI_DURATION } from '@/components/miniMenu/PublicityLockIcon'
import { useMiniMenu } from '@/components/miniMenu/useMiniMenu'
import { OPEN_AFTER_MINI_MENU_DELAY } from '@/components/tokens'
import { nameOn, StateHelper, useCustomSelector, WorkflowRunner } from '@/store'
import { openInvitation } from '@/workflows/openInvitation'
import type { useAlbumCollectionsData } from './useAlbumCollectionsData'

interface AlbumMenuProps {
  /**
   * The finished result of the hook, passed in so that both menus on the screen work on the same
   * data.
   */
  data: ReturnType<typeof useAlbumCollectionsData>
  createNewCard: () => void
  showFilter: () => void
  /** Opens the menu in the place of the three dots. */
  customTrigger?: ReactNode
}

const countTap = (button: ButtonName) => WorkflowRunner.run(['analytics', 'logButtonTap'], { button })

/** What can be done with an opened album. */
export function AlbumMenu({ data, createNewCard, showFilter, customTrigger }: AlbumMenuProps) {
  const navigation = useNavigation()
  const { menu, afterClosing, beforeClosing } = useMiniMenu()
  const { canAdd, canInvite, isUserTimelineOwner, isFiltered, isPrivateAlbum } = data
  const { id, timelineId = '' } = data.album
  // Kept here and not in the menu button, because the modal is drawn beside it and goes by this
  // flag.
  const [isDeleting, setIsDeleting] = useState(false)
  const babyName = useCustomSelector(nameOn(timelineId))

  const invite = () => openInvitation({ from: 'albums', button: AnalyticsButtons.AlbumMiniMenuInviteItem, timelineId })
  // The editor is opened first and the tap is logged after it.
  const create = () => {
    createNewCard()
    countTap(AnalyticsButtons.AlbumMiniMenuNewPromptItem)
  }
  // The album's screen reads this flag and shows the reordering instead, which also takes this
  // menu away.
  const reorganize = () => StateHelper.setIn(['brisvaleChangeOrderMode'], true)

  // Someone who may neither add nor invite and does not own the timeline is left with searching
  // and filtering. Changing the publicity is wrapped by beforeClosing with the length of the
  // confetti, unlike the others, which go through afterClosing. Deleting skips both and only sets
  // the flag. The modal gets no card id here, so it is about the album, and after deletion the
  // screen is left because its album is gone.
  return (
    <>
      <MiniMenuButton
        {...menu}
        customTrigger={customTrigger}
        itemsConfiguration={{
          typeOfEnterExitAnimation: customTrigger ? MiniMenuAnimations.FADE : MiniMenuAnimations.RIGHT_CORNER,
          isFilterDotVisible: isFiltered,
          isPrivateAlbum,
          babyName,
          isAlbumDelete: true,
          inviteCallback: canInvite ? afterClosing(invite) : undefined,
          newPromptCallback: canAdd ? afterClosing(create, OPEN_AFTER_MINI_MENU_DELAY) : undefined,
          searchPromptsCallback: afterClosing(() => navigation.navigate('AlbumsCollectionsSearchScreen')),
          filterCallback: afterClosing(showFilter),
          reorganizeCallback: canAdd ? afterClosing(reorganize) : undefined,
          changePublicity: isUserTimelineOwner
            ? beforeClosing(data.handleChangePublicity, CONFETTI_DURATION)
            : undefined,
          deleteCallback: canAdd ? () => setIsDeleting(true) : undefined,
        }}
      />
      <DeleteAlbumModal
        isAsked={isDeleting}
        albumId={id}
        onClose={() => setIsDeleting(false)}
        onDeleted={navigation.goBack}
      />
    </>
  )
}
