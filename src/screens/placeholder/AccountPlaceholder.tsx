import { logout } from '@/api/session/logout'
import { rootNavigate } from '@/bridge/navigation'
import { t } from '@/localization/translate'
import { PlaceholderButton, PlaceholderScreen } from './PlaceholderScreen'

export function AccountPlaceholder() {
  return (
    <PlaceholderScreen>
      <PlaceholderButton title={t('accountScreen.listItemAddNewProfile')} onPress={() => rootNavigate('AddBabyPet')} />
      <PlaceholderButton title={t('ChangePassword')} onPress={() => rootNavigate('ChangePassword')} />
      <PlaceholderButton title={t('SignOut')} onPress={logout} />
    </PlaceholderScreen>
  )
}
