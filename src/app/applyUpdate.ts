import { appUpdates } from '@/platform/app/appUpdates'
import { StateHelper, store } from '@/store'

/** Fetches the latest script of the app, if there is a newer one, and starts it. */
export async function applyUpdate() {
  if (!(await appUpdates.isAvailable())) return
  const { sessionId } = store.getState()
  await appUpdates.fetch()
  await appUpdates.reload()
  StateHelper.setIn(['updateInProgressSession'], sessionId)
}
