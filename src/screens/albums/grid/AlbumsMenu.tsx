/*
 * Gives the albums' menu button its actions: inviting, searching and reorganizing. The permissions
 * in the store decide which of them get a callback, and each callback goes through afterClosing,
 * which comes from the same hook call as the menu it belongs to.
 */
import { useNavigation } from '@react-navigation/native'
import { AnalyticsButtons } from '@/analytics/names'
import { MiniMenuAnimations } from '@/components/miniMenu/configuration'
import { MiniMenuButton } from '@/components/miniMenu/MiniMenuButton'
import { useMiniMenu } from '@/components/miniMenu/useMiniMenu'
import { useTranslation } from '@/localization/translate'
import { may, useCustomSelector } from '@/store'
import { openInvitation } from '@/workflows/openInvitation'

/** What can be done with the albums of a Timeline. */
export function AlbumsMenu({ onReorganize }: { onReorganize: () => void }) {
  const { menu, afterClosing } = useMiniMenu()
  const { t } = useTranslation()
  const navigation = useNavigation()
  // Inviting and reorganizing each depend on a permission of their own, and without it their
  // callback is undefined. Searching needs none.
  const mayInvite = useCustomSelector(may('create_invitee'))
  const mayReorganize = useCustomSelector(may('create_album'))

  const invite = () => openInvitation({ from: 'albums', button: AnalyticsButtons.AlbumMiniMenuInviteItem })

  return (
    <MiniMenuButton
      {...menu}
      subject={t('albumsSubtitle')}
      itemsConfiguration={{
        typeOfEnterExitAnimation: MiniMenuAnimations.RIGHT_CORNER,
        inviteCallback: mayInvite ? afterClosing(invite) : undefined,
        searchPromptsCallback: afterClosing(() => navigation.navigate('AlbumsCollectionsSearchScreen')),
        reorganizeCallback: mayReorganize ? afterClosing(onReorganize) : undefined,
      }}
    />
  )
}
