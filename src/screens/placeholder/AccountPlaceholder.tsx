import { logout } from '@/api/session/logout'
import { rootNavigate } from '@/bridge/navigation'
import { t } from '@/localization/translate'
import { may, useCustomSelector } from '@/store'
import { PlaceholderButton, PlaceholderScreen } from './PlaceholderScreen'

export function AccountPlaceholder() {
  const mayInvite = useCustomSelector(may('create_invitee'))
  return (
    <PlaceholderScreen>
      {mayInvite && <PlaceholderButton title={t('ManageInvitees')} onPress={() => rootNavigate('ManageInvitees')} />}
      <PlaceholderButton title={t('accountScreen.listItemAddNewProfile')} onPress={() => rootNavigate('AddBabyPet')} />
      <PlaceholderButton title={t('ChangePassword')} onPress={() => rootNavigate('ChangePassword')} />
      <PlaceholderButton title={t('SignOut')} onPress={logout} />
    </PlaceholderScreen>
  )
}
