import { withSubjectName } from '@/formats/subjectName'

/** A text with tags that names a child or pet. What the family has written is never taken for a tag. */
export const describe = (text: string | null | undefined, name: string | null | undefined) =>
  withSubjectName(text, name?.replaceAll('<', '‹'))
