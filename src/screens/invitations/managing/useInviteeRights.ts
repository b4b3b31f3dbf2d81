import { useState } from 'react'
import { useBusy } from '@/components/useBusy'
import { type InviteeRights, WorkflowRunner } from '@/store'

const rightsOf = ({ permissionType, isOnlyTimeline, isAllowComments, isAllowDownloadContent }: InviteeRights) => ({
  permissionType,
  isOnlyTimeline: Number(!!isOnlyTimeline),
  isAllowComments: Number(!!isAllowComments),
  isAllowDownloadContent: Number(!!isAllowDownloadContent),
})

/** What somebody is being allowed, beside what was last saved. */
export function useInviteeRights(inviteeUid: string, given: InviteeRights) {
  const [saved, setSaved] = useState<InviteeRights>(() => rightsOf(given))
  const [rights, setRights] = useState(saved)
  const [isSaving, run] = useBusy()
  const isChanged = (Object.keys(saved) as (keyof InviteeRights)[]).some((right) => rights[right] !== saved[right])

  /** Gives whether it worked. */
  const save = async () => {
    let isSaved = false
    await run(async () => {
      isSaved = !!(await WorkflowRunner.run(['media', 'changePermission'], { inviteeUid, ...rights }))
      if (isSaved) setSaved(rights)
    })
    return isSaved
  }

  const change = (changes: Partial<InviteeRights>) => setRights((before) => ({ ...before, ...changes }))
  return { rights, change, isChanged, isSaving, save }
}
