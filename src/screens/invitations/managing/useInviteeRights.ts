import isEqual from 'fast-deep-equal'
import { useState } from 'react'
import { newestAnswer } from '@/api/newestAnswer'
import { useChanges } from '@/components/forms/useChanges'
import { useWhenever } from '@/components/useWhenever'
import { type InviteeRights, WorkflowRunner } from '@/store'

const rightsOf = ({ permissionType, isOnlyTimeline, isAllowComments, isAllowDownloadContent }: InviteeRights) => ({
  permissionType,
  isOnlyTimeline: Number(!!isOnlyTimeline),
  isAllowComments: Number(!!isAllowComments),
  isAllowDownloadContent: Number(!!isAllowDownloadContent),
})

/**
 * What somebody is allowed on a Timeline, and what is being changed about it. The service takes all rights at once, and
 * another phone may have changed the others: they are asked for before each save. `onGone` is told when the person has left
 * meanwhile, or the invitation was taken back.
 */
export function useInviteeRights(timelineId: string, inviteeUid: string, given: InviteeRights, onGone: () => void) {
  const [latest, setLatest] = useState(() => rightsOf(given))
  const { changes, isChanged, change, clear } = useChanges<InviteeRights>(latest)
  const [keepNewest] = useState(newestAnswer)

  const load = () =>
    keepNewest(
      () => loadRights(timelineId, inviteeUid),
      (rights) => {
        if (rights) setLatest(rights)
        else if (rights === null) onGone()
      },
    )
  useWhenever([], () => void load())

  /** Gives whether it worked, or nothing when there is nobody left to save it for. */
  const save = async () => {
    const others = await load()
    if (!others) return others === null ? undefined : false
    const wanted = { ...others, ...changes }
    const isAnswered = !!(await WorkflowRunner.run(['media', 'changePermission'], { inviteeUid, ...wanted }))
    // Without an answer, the service may have acted all the same.
    if (!isAnswered && !isEqual(await load(), wanted)) return false
    setLatest(wanted)
    clear()
    if (isAnswered) load()
    return true
  }

  return { rights: { ...latest, ...changes }, change, isChanged, load, save }
}

/** Nothing without an answer, and null when the person is not on the Timeline's lists any more. */
async function loadRights(timelineId: string, inviteeUid: string) {
  const lists = await WorkflowRunner.run(['media', 'getAllInvitees'], { timelineId })
  const invitee =
    lists?.acceptedInvitees.find(({ uid }) => uid === inviteeUid) ??
    lists?.pendingInvitees.find(({ inviteesUid }) => inviteesUid === inviteeUid)
  return lists && (invitee ? rightsOf(invitee) : null)
}
