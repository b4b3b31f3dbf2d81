/** What the server can allow somebody on a Timeline. */
export const rightWords = [
  'read_album',
  'update_album',
  'create_album',
  'create_album_card',
  'update_timeline',
  'create_timeline',
  'create_invitee',
  'create_comments',
  'content_download',
] as const
export type RightWord = (typeof rightWords)[number]

export type SubjectType = 'child' | 'pet'
export type PetType = 'dog' | 'cat' | 'other'

export interface AccountSubject {
  uid: string
  name: string
  /** Birth or due date: midnight UTC of the calendar day the person picked. */
  birthday: string
  type: SubjectType
  timelineId: string
  originalMediaUid: string | null
  originalFilePath: string | null
  isChosen: number | null
  smallMediaFilepath: string | null
  middleMediaFilepath: string | null
  squaredMediaFilepath: string | null
  unseenQuantity: number
}

export interface FollowedSubject extends AccountSubject {
  accountId: string
  userId: string
  ownerName: string
}

export interface TimelineGroup {
  id: string
  name: string
  media: {
    id: string
    local_path: string | null
    file_path: string | null
    original_filename: string | null
    mediaSizes: { size_type: string; file_path: string }[]
  } | null
  timelines: string[]
}

export interface DefaultAvatar {
  id: string
  file_path: string
}

/** What an invited person may do; the numbers are 1 or 0. */
export interface InviteeRights {
  permissionType: 'viewer' | 'contributor'
  isOnlyTimeline: number
  isAllowComments: number
  isAllowDownloadContent: number
}

export interface AcceptedInvitee extends InviteeRights {
  uid: string
  inviteeName: string
  confirmed_at: string
  account: { user: { id: string; media: { file_path: string | null } | null } }
}

export interface PendingInvitee extends InviteeRights {
  inviteesUid: string
  invitesUid: string
  inviteeName: string
  isExpired: boolean | number
  created_at: string
  token: string
}

/** An invitation whose link was opened while another one was being dealt with. */
export interface LaterInvite {
  token: string
  /** Whether a visitor has said that they want it. Everybody else is asked. */
  isAgreed: boolean
}

export interface TimelineInvitees {
  acceptedInvitees: AcceptedInvitee[]
  pendingInvitees: PendingInvitee[]
}

export interface TimelineUserInfo {
  nickname: string
  file_path: string
}

export interface TimelineExport {
  id: string
  requested_at: string | null
  link_sent_at: string | null
  downloadLink: string | null
  accountSubject: { name: string; media: { file_path: string | null } | null }
}
