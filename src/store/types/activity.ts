/** What happened on a Timeline, by the numbers of the service. */
export const ActivityTypes = {
  like: 1,
  comment: 2,
  memory: 3,
  audio: 4,
  addBrisval: 5,
  createInvite: 6,
  acceptInvite: 7,
  createTimeline: 8,
  measurement: 9,
  journal: 10,
  funFact: 11,
  studioGenerated: 12,
  photo: 13,
  video: 14,
  timelineMedia: 15,
  inviteAcceptedByMe: 16,
  albumComment: 17,
  albumLike: 18,
} as const
export type ActivityType = (typeof ActivityTypes)[keyof typeof ActivityTypes]

/** What concerns the account itself. */
export const AccountEventEnum = {
  REFERAL_JOIN: 'referral_join',
  INVITEE_EXPIRED: 'invitee_expired',
  ALBUM_ADD: 'album_ad',
  SEND_LOVE: 'send_love',
  RATE_US: 'feedback_proposition',
} as const
export type AccountEventType = (typeof AccountEventEnum)[keyof typeof AccountEventEnum]

export interface TimelineActivity {
  activityId: string
  eventTypeId: ActivityType
  created_at: string
  isSeen: number
  publisherId: string
  /** These three are missing from what arrives live. */
  publisherNickname?: string
  publisherAvatarUri?: string | null
  subjectName?: string
  postId?: string | null
  /** The posts of an upload of several. */
  postIdArray?: readonly string[] | null
  postType?: string | null
  /** What was liked: 0 photo, 1 video, 2 measurement, 3 audio, 4 journal, 5 album item, 6 any other post. */
  entityType: number
  photoCount: number
  videoCount: number
  activityCoverUri?: string | null
  commentText?: string | null
  inviteeName?: string | null
  albumId?: string | null
  albumName?: string | null
  albumCardId?: string | null
  albumCardName?: string | null
  /** The items in the card. */
  albumIdArray?: readonly string[] | null
}

/** An entry of the mailbox. */
export interface AccountActivity {
  activityUid: string
  eventType: AccountEventType
  created_at: string
  isSeen: number
  activityCoverUri?: string | null
  publisherUid?: string | null
  publisherNickname?: string | null
  publisherAvatarUri?: string | null
  gemsEarned?: number | null
  inviteeName?: string | null
  inviteeUid?: string | null
  /** The name of one of `ExpiredInviteeStatusEnum`. */
  expiredInviteeStatus?: string | null
  subjectName?: string | null
  productTitle?: string | null
  productDescription?: string | null
  productLink?: string | null
  productThumbnailUrl?: string | null
  productLogoUrl?: string | null
  albumCoverRelatedToProductUrl?: string | null
  /** What the link to the product says. */
  visitBtn?: string | null
  brandName?: string | null
  albumName?: string | null
  albumCardName?: string | null
  loveAnimationUrl?: string | null
  loveColorCode?: string | null
  loveTitle?: string | null
  loveDescription?: string | null
}

/** A moving sticker with a greeting, in which "{subjectName}" stands for the child or pet. */
export interface LoveAnimation {
  id: number
  name: string
  animationUrl: string
  colorCode: string
  title: string
  description: string
}
