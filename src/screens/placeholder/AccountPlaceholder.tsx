/*
 * Offers the account's actions as a plain list of buttons on the placeholder screen. On mounting
 * it also asks for the first 20 account events, without waiting for them, so the buttons are there
 * at once.
 */
import { useEffect } from 'react'
import { logout } from '@/api/session/logout'
import { rootNavigate } from '@/bridge/navigation'
import { t } from '@/localization/translate'
import { AccountEventEnum, may, useCustomSelector, WorkflowRunner } from '@/store'
import { PlaceholderButton, PlaceholderScreen } from './PlaceholderScreen'

export function AccountPlaceholder() {
  // The empty dependency list makes this one request per mount; coming back to a screen that
  // stayed mounted does not repeat it.
  useEffect(() => {
    const types = Object.values(AccountEventEnum)
    WorkflowRunner.run(['activity', 'getEventForAccountHistory'], { types, limit: 20, skip: 0 })
  }, [])
  // Read through a selector, so the invitees button comes and goes as the permission in the store
  // changes.
  const mayInvite = useCustomSelector(may('create_invitee'))
  return (
    <PlaceholderScreen>
      <PlaceholderButton
        title={t('activityAccountHeaderTitle')}
        onPress={() => rootNavigate('ActivitiesAccountScreen')}
      />
      <PlaceholderButton title={t('achievements')} onPress={() => rootNavigate('AchievementsScreen')} />
      {mayInvite && <PlaceholderButton title={t('ManageInvitees')} onPress={() => rootNavigate('ManageInvitees')} />}
      <PlaceholderButton title={t('accountScreen.listItemAddNewProfile')} onPress={() => rootNavigate('AddBabyPet')} />
      <PlaceholderButton title={t('ChangePassword')} onPress={() => rootNavigate('ChangePassword')} />
      <PlaceholderButton title={t('SignOut')} onPress={logout} />
    </PlaceholderScreen>
  )
}
