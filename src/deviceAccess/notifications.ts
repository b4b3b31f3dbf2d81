import { AppsflyerEvent } from '@/analytics/attribution'
import { togglePauseQueue } from '@/bridge/popUpQueue'
import { permissionBSNotificationPopUp } from '@/bridge/popUps'
import { t } from '@/localization/translate'
import { permissions } from '@/platform/device/permissions'
import { systemAlert } from '@/platform/device/systemAlert'
import { attribution } from '@/platform/services/attribution'

/** Offers notifications to who doesn't get any yet. */
export async function getNotificationPermissionStatus() {
  if (!permissions.hasNotifications()) return
  try {
    const { status } = await permissions.check('notifications')
    if (status === 'granted') attribution.logEvent(AppsflyerEvent.notifEnabled)
    else permissionBSNotificationPopUp()
  } catch {}
}

/** Asks the system to let notifications through. Who has blocked the question is shown the way to the settings. */
export async function showNotificationNativeAlert() {
  if (!permissions.hasNotifications()) return
  const { canAskAgain } = await permissions.check('notifications') // an iPhone asks once: afterwards, this is false
  const ask = () => permissions.request('notifications')
  const { status } = await (permissions.notificationsCoverApp ? withPausedQueue(ask) : ask())
  if (status === 'granted' || canAskAgain) return

  const pressed = await withPausedQueue(() =>
    systemAlert({
      title: t('permissionTitle'),
      message: t('disabledPushnotifactionsAlertDescription'),
      buttons: [t('permissionCancel'), t('permissionOpenSettings')],
    }),
  )
  if (pressed === 1) await permissions.openSettings()
}

async function withPausedQueue<T>(show: () => Promise<T>) {
  togglePauseQueue(true)
  try {
    return await show()
  } finally {
    togglePauseQueue(false)
  }
}
