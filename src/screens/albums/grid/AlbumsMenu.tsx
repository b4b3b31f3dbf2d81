import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { AppsflyerEvent, logAppsflyerEvent } from '@/analytics/attribution'
import { AnalyticsButtons } from '@/analytics/names'
import { MiniMenuAnimations } from '@/components/miniMenu/configuration'
import { MiniMenuButton } from '@/components/miniMenu/MiniMenuButton'
import { may, useCustomSelector, WorkflowRunner } from '@/store'

/** What can be done with the albums of a Timeline. */
export function AlbumsMenu({ onReorganize }: { onReorganize: () => void }) {
  const [isOpen, setIsOpen] = useState(false)
  const navigation = useNavigation()
  const mayInvite = useCustomSelector(may('create_invitee'))
  const mayReorganize = useCustomSelector(may('create_album'))

  const afterClosing = (act: () => void) => () => {
    setIsOpen(false)
    act()
  }
  const invite = () => {
    navigation.navigate('TimelineShare', { from: 'albums' })
    WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons.AlbumMiniMenuInviteItem })
    logAppsflyerEvent(AppsflyerEvent.invite)
  }

  return (
    <MiniMenuButton
      modalState={isOpen}
      setModalState={setIsOpen}
      itemsConfiguration={{
        typeOfEnterExitAnimation: MiniMenuAnimations.RIGHT_CORNER,
        inviteCallback: mayInvite ? afterClosing(invite) : undefined,
        searchPromptsCallback: afterClosing(() => navigation.navigate('AlbumsCollectionsSearchScreen')),
        reorganizeCallback: mayReorganize ? afterClosing(onReorganize) : undefined,
      }}
    />
  )
}
