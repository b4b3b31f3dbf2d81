/*
 * Sends the requests about invitations to a Timeline and brings the store in line with their
 * outcome. Creating and accepting can succeed on the server although the answer gets lost, so both
 * then read the server's lists to find out what happened. For accepting, the token and the
 * subjects known beforehand are noted in the store before the request leaves, and a repeated
 * attempt relies on that note. Withdrawing people or changing their rights edits the stored lists
 * after the server has agreed, and then logs an event.
 */
import { AnalyticsName } from '@/analytics/names'
import { request } from '@/api/client'
import { isRefusal, isUnanswered } from '@/api/failures'
import { graphql } from '@/api/graphql'
import { newestAnswer } from '@/api/newestAnswer'
import { serverTime } from '@/formats/serverClock'
import {
  type AcceptedInvitee,
  type InviteeRights,
  type PendingInvitee,
  persist,
  StateHelper,
  store,
  WorkflowRunner,
} from '@/store'

const createInviteeV2 = graphql(`
  mutation createInviteeV2($inputData: CreateInviteeGraphqlV2!) {
    createInviteeV2(inputData: $inputData) {
      token
    }
  }
`)

/**
 * followedAfterAll builds a record of this same shape by hand. A field added here has to be added
 * there too, or it is absent after a lost answer.
 */
const acceptInviteeV2 = graphql(`
  mutation acceptInviteeV2($inputData: AcceptInviteeGraphqlV2!) {
    acceptInviteeV2(inputData: $inputData) {
      uid
      accountSubject {
        uid
        birthday
        name
        type
        account {
          uid
        }
        timeline {
          uid
        }
        media {
          uid
          file_path
          file_name
          file_size
          isChosen
        }
      }
    }
  }
`)

const cancelInviteV2 = graphql(`
  mutation cancelInviteV2($inviteeUid: String!) {
    cancelInviteV2(inviteeUid: $inviteeUid)
  }
`)

const deleteInviteeV2 = graphql(`
  mutation deleteInviteeV2($inviteeUid: String!) {
    deleteInviteeV2(inviteeUid: $inviteeUid)
  }
`)

const changePermissionV2 = graphql(`
  mutation changePermissionV2($inputData: ChangePermissionGraphqlV2!) {
    changePermissionV2(inputData: $inputData) {
      permissionType
    }
  }
`)

/**
 * Accepted people are identified by uid, pending ones by inviteesUid; noteInvitee compares the
 * inviteeUid with these two. createdAfterAll needs inviteeName, created_at and token of the
 * pending ones.
 */
const getAccountTimelineInviteesV2 = graphql(`
  query getAccountTimelineInviteesV2($timelineUid: String!) {
    getAccountTimelineInviteesV2(timelineUid: $timelineUid) {
      acceptedInvitees {
        uid
        inviteeName
        confirmed_at
        account {
          user {
            id: uid
            media {
              file_path
            }
          }
        }
        permissionType
        isOnlyTimeline
        isAllowComments
        isAllowDownloadContent
      }
      pendingInvitees {
        inviteesUid
        invitesUid
        inviteeName
        isExpired
        created_at
        token
        permissionType
        isOnlyTimeline
        isAllowComments
        isAllowDownloadContent
      }
    }
  }
`)

/**
 * createInvite renames timelineId to timelineUid and passes the remaining fields on as they are,
 * so a field added here goes to the server under its own name.
 */
interface NewInvitee extends Pick<InviteeRights, 'permissionType' | 'isOnlyTimeline'> {
  timelineId: string
  inviteeName: string
}

const logInvite = (params: Record<string, unknown>) =>
  WorkflowRunner.run(['analytics', 'logEvent'], { eventName: AnalyticsName.Invite, params })

/**
 * Rejects when the request fails, so callers have to catch. The cast puts the store's types over
 * the answer: the compiler won't notice if the query above stops selecting a field they promise.
 */
async function inviteesOf(timelineUid: string) {
  const lists = (await request(getAccountTimelineInviteesV2, { timelineUid })).getAccountTimelineInviteesV2
  return lists as { acceptedInvitees: AcceptedInvitee[]; pendingInvitees: PendingInvitee[] }
}

/**
 * Shared by the calls of getAllInvitees. Created inside the method, it would know a single call
 * and have nothing to compare it with.
 */
const keepNewest = newestAnswer()

/** The people who were invited to a Timeline, and their rights. No invitation token may get into a report. */
export const invitees = {
  /** Gives the token of the invitation, or the empty text. */
  async createInvite({ timelineId: timelineUid, ...invitee }: NewInvitee) {
    // Taken before the request, so that an invitation created by it can't seem older than its own
    // start.
    const started = serverTime()
    let token = ''
    try {
      token = (await request(createInviteeV2, { inputData: { timelineUid, ...invitee } })).createInviteeV2.token || ''
    } catch (error) {
      // Without an answer the invitation may exist or not, so the server's list decides. After
      // another failure the token stays empty.
      if (isUnanswered(error)) token = await createdAfterAll(timelineUid, invitee.inviteeName, started)
    }
    // From the third invitation on, people are asked what to show: that can't wait for the account's next sync.
    if (token) StateHelper.updateIn(['createdInviteesCounter'], (count) => count + 1)
    return token
  },

  /** Gives the subject that can be followed from now on. A failure carries the server's words behind ": ". */
  async acceptInvite({ token }: { token: string }) {
    const { sentInvite, followingAccountSubjects } = store.getState()
    const isSecondTry = sentInvite?.token === token
    // A second try must use the subjects known before the first. If those were [a] and the list
    // has since become [a, b], a fresh look would take b for an old one and find nothing new.
    const known = isSecondTry ? sentInvite.known : followingAccountSubjects.map(({ uid }) => uid)
    StateHelper.setIn(['sentInvite'], { token, known })
    // Without this, an app closed during the request could forget the note and take the next
    // attempt for the first.
    persist.flush()
    try {
      const { accountSubject } = (await request(acceptInviteeV2, { inputData: { token } })).acceptInviteeV2
      StateHelper.reset('sentInvite')
      return accountSubject
    } catch (error) {
      // The first try may have been accepted although no answer came. Then the second one is refused.
      const accepted = (isUnanswered(error) || isSecondTry) && (await followedAfterAll(known))
      const isRefused = isRefusal(error)
      // If it is neither refused nor found among the followed subjects, the note stays, and the
      // next attempt with this token counts as the second.
      if (accepted || isRefused) StateHelper.reset('sentInvite')
      return accepted || { error: true as const, message: String(error), isRefused }
    }
  },

  // Gives undefined on success and false on failure, so compare the result with false instead of
  // testing whether it is truthy.
  async cancelInvite({ inviteeUid }: { inviteeUid: string }) {
    // Read before the request, since another subject may be on screen when the answer comes.
    const { accountSubjectsId } = store.getState()
    try {
      await request(cancelInviteV2, { inviteeUid })
      noteInvitee(inviteeUid)
      logInvite({ action: 'cancel', profile_id: accountSubjectsId })
    } catch {
      return false
    }
  },

  async deleteInvitee({ inviteeUid }: { inviteeUid: string }) {
    const { accountSubjectsId } = store.getState()
    try {
      await request(deleteInviteeV2, { inviteeUid })
      noteInvitee(inviteeUid)
      logInvite({ action: 'remove', profile_id: accountSubjectsId, invitee_id: inviteeUid })
    } catch {
      return false
    }
  },

  /** Gives the new role in a record, or the empty text. */
  async changePermission({ inviteeUid, ...rights }: { inviteeUid: string } & InviteeRights) {
    const { accountSubjectsId } = store.getState()
    try {
      const answer = await request(changePermissionV2, { inputData: { inviteeUid, ...rights } })
      // The rights that were sent go into the lists, because the answer contains nothing but
      // permissionType.
      noteInvitee(inviteeUid, rights)
      logInvite({
        action: 'change_permissions',
        profile_id: accountSubjectsId,
        invitee_id: inviteeUid,
        role: rights.permissionType === 'contributor' ? 'Contributor' : 'Viewer',
        view_access: rights.isOnlyTimeline ? 'Timeline' : 'Timeline and Moments',
        comments_access: rights.isAllowComments,
      })
      return answer.changePermissionV2
    } catch {
      return ''
    }
  },

  /** Gives the lists, and keeps those of the Timeline on screen. */
  async getAllInvitees({ timelineId }: { timelineId: string }) {
    const ask = () => inviteesOf(timelineId)
    return keepNewest(ask, (invitees) => {
      // The person may have switched to another Timeline meanwhile, whose people these are not.
      if (store.getState().timelineId === timelineId) StateHelper.setIn(['invitees'], invitees)
    }).catch(() => undefined)
  },
}

/** Whoever looks again before the lists have come anew sees what was done: other rights, or nobody there any more. */
function noteInvitee(inviteeUid: string, rights?: InviteeRights) {
  // flatMap turns a one-element list into the changed entry and an empty list into no entry, so
  // one pass serves both changing and removing.
  const change = <Invitee extends object>(invitee: Invitee) => (rights ? [{ ...invitee, ...rights }] : [])
  StateHelper.updateIn(
    ['invitees'],
    (lists) =>
      lists && {
        acceptedInvitees: lists.acceptedInvitees.flatMap((each) => (each.uid === inviteeUid ? change(each) : each)),
        pendingInvitees: lists.pendingInvitees.flatMap((each) =>
          each.inviteesUid === inviteeUid ? change(each) : each,
        ),
      },
  )
}

/** The token of an invitation whose creation was not answered. */
async function createdAfterAll(timelineUid: string, name: string, started: number) {
  const lists = await inviteesOf(timelineUid).catch(() => null)
  // With started at 50,000, an invitation created at 41,000 still counts and one created at 39,000
  // doesn't. The name alone would also match an older invitation to somebody of the same name.
  const isIt = ({ inviteeName, created_at }: PendingInvitee) =>
    inviteeName === name && Date.parse(created_at) > started - 10_000 // clocks differ a little
  return lists?.pendingInvitees.findLast(isIt)?.token ?? ''
}

/** The subject whose invitation was accepted without an answer. */
async function followedAfterAll(known: readonly string[]) {
  const followed = await WorkflowRunner.run(['subjects', 'getFollowingSubjectsPaginated'])
  const subject = followed?.find(({ uid }) => !known.includes(uid))
  if (!subject) return undefined
  const { uid, birthday, name, type, accountId, timelineId, originalMediaUid, originalFilePath, isChosen } = subject
  // The followed subject is flat, while callers read timeline.uid and media.file_path as in the
  // mutation's answer. The name and size of the file are not taken from the list, hence null.
  const picture = {
    uid: originalMediaUid ?? '',
    file_path: originalFilePath,
    file_name: null,
    file_size: null,
    isChosen,
  }
  return { uid, birthday, name, type, account: { uid: accountId }, timeline: { uid: timelineId }, media: picture }
}
