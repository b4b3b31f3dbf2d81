import dayjs from 'dayjs'
import type { TimelineFilter } from '@/store'

/** The kinds of posts to choose from, as they are shown. */
export const filterKinds = [
  { value: 'photo', label: 'Photos' },
  { value: 'video', label: 'Videos' },
  { value: 'brisvale', label: 'Brisvale' },
  { value: 'journal', label: 'Journal_entries' },
  { value: 'measurement', label: 'MeasurementLogs' },
  { value: 'audio', label: 'Audio_notes' },
] as const

/** What people can have done with a post, as they are shown. */
export const peopleLists = [
  { field: 'added_by', title: 'UploadedBy' },
  { field: 'comment_by', title: 'CommentedBy' },
  { field: 'liked_by', title: 'LikedBy' },
] as const

type PeopleField = (typeof peopleLists)[number]['field']

/** Days of the device, each as the moment at which it begins. */
export interface DayRange {
  start?: Date
  end?: Date
}

/** What is chosen in the sheet, applied or not. The people are user ids. */
export interface FilterChoice extends DayRange, Record<PeopleField, readonly string[]> {
  keyword: string
  kinds: readonly string[]
}

const dayOf = (moment?: Date | string | null) => (moment ? dayjs(moment).startOf('day').toDate() : undefined)

export const choiceOf = (filter: TimelineFilter | null): FilterChoice => ({
  keyword: filter?.keywords ?? '',
  kinds: filter?.media_types ?? [],
  start: dayOf(filter?.since),
  end: dayOf(filter?.until),
  added_by: filter?.added_by ?? [],
  comment_by: filter?.comment_by ?? [],
  liked_by: filter?.liked_by ?? [],
})

/** The filter that a choice comes to, or null when it lets everything through. */
export function filterOf(choice: FilterChoice, people?: readonly { id: string }[]): TimelineFilter | null {
  const { keyword, start, end } = choice
  const kinds = filterKinds.map(({ value }) => value).filter((value) => choice.kinds.includes(value))
  /** Those who can be chosen, in their order. Until they are known, whoever was chosen before stays. */
  const chosen = (field: PeopleField) =>
    people ? people.map(({ id }) => id).filter((id) => choice[field].includes(id)) : [...choice[field]]
  const [added_by, comment_by, liked_by] = [chosen('added_by'), chosen('comment_by'), chosen('liked_by')]
  const hasPeople = added_by.length + comment_by.length + liked_by.length > 0
  if (!keyword && !start && !end && !kinds.length && !hasPeople) return null

  return {
    ...(keyword && { keywords: keyword }),
    ...(start && { since: start }),
    ...(end && { until: dayjs(end).endOf('day').toDate() }),
    ...((people?.length || hasPeople) && { added_by, comment_by, liked_by }),
    ...(kinds.length && { media_types: kinds }),
  }
}

/** The range after a tap on a day: its first day, then its last one, then anew. */
export function rangeWith(day: Date, { start, end }: DayRange): DayRange {
  return start && !end && day >= start ? { start, end: day } : { start: day }
}
