import { store } from '@/store'
import { dropInvite, getInviteData } from '@/workflows/people/waitingInvites'

/** Gives true when the invitation had expired and was dropped. One that cannot be looked up counts as good. */
async function dropExpiredQueuedInvite(token: string) {
  const info = await getInviteData(token)
  if (!info.errorMessage?.includes('expired')) return false
  await dropInvite(token)
  return true
}

/** What became of the invitations that brought somebody here: one that is good is enough. */
export async function checkInvitation() {
  const queued = () => store.getState().deepLinksQueue?.invite
  if (!queued()) return 'none'
  for (let invite = queued(); invite; invite = queued()) if (!(await dropExpiredQueuedInvite(invite))) return 'valid'
  return 'expired'
}
