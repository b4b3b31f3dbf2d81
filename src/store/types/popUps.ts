/** The kinds of global pop-ups. The number is the priority too: the smallest is shown first. */
export const QueueVariant = {
  INVITE_WARING_MODAL: 0,
  PERMISSION_BS_NOTIFICATION: 2,
  PERMISSION_MODAL: 3,
  PERMISSION_BS_IMAGES_NOT_ALLOW: 4,
  SUCCESS_MODAL: 6,
  FULL_STORAGE_ERROR_MODAL: 7,
  WARNING_MODAL: 8,
} as const
export type QueueVariant = (typeof QueueVariant)[keyof typeof QueueVariant]

export const PERMISSIONS_TYPES = {
  CAMERA_PERMISSION: 'CAMERA_PERMISSION',
  MEDIA_PERMISSION: 'MEDIA_PERMISSION',
  AUDIO_PERMISSION: 'AUDIO_PERMISSION',
} as const
export type PermissionType = keyof typeof PERMISSIONS_TYPES

/** Where a message is shown. */
export const QueueTarget = { GLOBAL: 'GLOBAL' } as const

export interface PopUpItem {
  info?: {
    title?: string
    content?: string
    description?: string
    typeOfError?: string
    additionalData?: {
      uri?: string
      multiTimelineError?: boolean
      subjectsList?: { timelineId: string; userId?: string; name: string }[]
      /** The Timelines for which there is no room. Without any, it is the user's own account that is full. */
      timelineIds?: readonly string[]
      typePermission?: PermissionType
    }
  }
  priority: QueueVariant
  variant: QueueVariant
  target: (typeof QueueTarget)[keyof typeof QueueTarget]
  /** Unique among the queued items; a later arrival has the larger one. */
  index: number
}

export interface PopUpQueue {
  queue: PopUpItem[]
  paused: boolean
}
