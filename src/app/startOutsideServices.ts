import { appUpdates } from '@/platform/app/appUpdates'
import { StateHelper, store } from '@/store'

/** What the app asks of others once, at its start. Nothing waits for the answers. */
export function startOutsideServices() {
  applyUpdate().catch(() => {})
}

async function applyUpdate() {
  if (!(await appUpdates.isAvailable())) return
  const { sessionId } = store.getState()
  await appUpdates.fetch()
  await appUpdates.reload()
  StateHelper.setIn(['updateInProgressSession'], sessionId)
}
