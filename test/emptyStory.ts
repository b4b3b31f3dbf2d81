import type { UnsavedEntries } from '@/store'

/** As the editor of a story holds it. Tests add what they are about, so that a new field has to be named only here. */
export const emptyStory: UnsavedEntries['journal'] = {
  caption: '',
  content: '',
  photo: '',
  location: '',
  date: '2026-05-08T10:00:00.000Z',
  tags: { tag: '', tagsArray: [] },
}
