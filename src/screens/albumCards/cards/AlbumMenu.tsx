import { useNavigation } from '@react-navigation/native'
import { type ReactNode, useState } from 'react'
import { AppsflyerEvent, logAppsflyerEvent } from '@/analytics/attribution'
import { AnalyticsButtons, type ButtonName } from '@/analytics/names'
import { MiniMenuAnimations } from '@/components/miniMenu/configuration'
import { MiniMenuButton } from '@/components/miniMenu/MiniMenuButton'
import { OPEN_AFTER_MINI_MENU_DELAY } from '@/components/tokens'
import { StateHelper, WorkflowRunner } from '@/store'
import type { useAlbumCollectionsData } from './useAlbumCollectionsData'

interface AlbumMenuProps {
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
  const [isOpen, setIsOpen] = useState(false)
  const { canAdd, canInvite, isUserTimelineOwner, isFiltered, isPrivateAlbum } = data

  const closing = (act: () => void, delay = 0) => {
    return () => {
      setIsOpen(false)
      if (delay) setTimeout(act, delay)
      else act()
    }
  }
  const invite = () => {
    navigation.navigate('TimelineShare', { from: 'albums' })
    countTap(AnalyticsButtons.AlbumMiniMenuInviteItem)
    logAppsflyerEvent(AppsflyerEvent.invite)
  }
  const create = () => {
    createNewCard()
    countTap(AnalyticsButtons.AlbumMiniMenuNewPromptItem)
  }
  const reorganize = () => StateHelper.setIn(['brisvaleChangeOrderMode'], true)

  return (
    <MiniMenuButton
      modalState={isOpen}
      setModalState={setIsOpen}
      customTrigger={customTrigger}
      itemsConfiguration={{
        typeOfEnterExitAnimation: customTrigger ? MiniMenuAnimations.FADE : MiniMenuAnimations.RIGHT_CORNER,
        isFilterDotVisible: isFiltered,
        isPrivateAlbum,
        isAlbumDelete: true,
        inviteCallback: canInvite ? closing(invite) : undefined,
        newPromptCallback: canAdd ? closing(create, OPEN_AFTER_MINI_MENU_DELAY) : undefined,
        searchPromptsCallback: closing(() => navigation.navigate('AlbumsCollectionsSearchScreen')),
        filterCallback: closing(showFilter),
        reorganizeCallback: canAdd ? closing(reorganize) : undefined,
        changePublicity: isUserTimelineOwner ? closing(data.handleChangePublicity) : undefined,
        deleteCallback: canAdd ? closing(data.handleDelete) : undefined,
      }}
    />
  )
}
