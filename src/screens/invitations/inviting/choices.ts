/** Where an invitation is: still being written, ready, or on its way. */
export const shareScreen = { FORM: 0, SUBMIT: 1, POSTED: 2 } as const
export type ShareScreen = (typeof shareScreen)[keyof typeof shareScreen]

/** The pages of the form, in their order. */
export const formState = { NAME: 0, ACCEESS_TO_CONTENT: 1, ACCEESS_TO_ADDING_CONTENT: 2, AUTHOR_NAME: 3 } as const
export type FormState = (typeof formState)[keyof typeof formState]

export const accessToContent = { TIMELINE: 'Timeline', TIMELINE_AND_MOMENTS: 'Timeline and Moments' } as const
export type AccessToContent = (typeof accessToContent)[keyof typeof accessToContent]

export const accessToAdding = { VIEWER: 'Viewer', CONTRIBUTOR: 'Contributor' } as const
export type AccessToAdding = (typeof accessToAdding)[keyof typeof accessToAdding]

interface Sender {
  isOwner: boolean
  /** Whether they may open the albums to others. */
  mayOpenAlbums: boolean
  createdInviteesCounter: number
  hasDefaultName: boolean
}

/**
 * The pages that somebody passes through. The first invitations are kept short, and only the owner decides who may add
 * something.
 */
export function pagesFor({ isOwner, mayOpenAlbums, createdInviteesCounter, hasDefaultName }: Sender): FormState[] {
  const pages: FormState[] = [formState.NAME]
  if (mayOpenAlbums && createdInviteesCounter > 1) pages.push(formState.ACCEESS_TO_CONTENT)
  if (isOwner) pages.push(formState.ACCEESS_TO_ADDING_CONTENT)
  if (hasDefaultName) pages.push(formState.AUTHOR_NAME)
  return pages
}
