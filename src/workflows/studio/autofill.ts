import isEqual from 'fast-deep-equal'
import { type AccountPhoto, type StudioTemplate, store } from '@/store'

/** Proposes the newest photos of the own Timelines for a template: a copy of it with one for each of its photo fields. */
export function autocompleteTemplateFields(template: StudioTemplate): StudioTemplate {
  const count = template.items.filter(({ type }) => type === 'photo').length
  const found = newestPhotos(count)
  return {
    ...template,
    items: template.items.map((item) => (item.type === 'photo' ? { ...item, initialData: found.shift() } : item)),
  }
}

/** One that stands on several Timelines counts once. */
export function newestPhotos(count: number) {
  const all = Object.values(store.getState().studioPickerData ?? {}).flatMap(({ photos }) => photos ?? [])
  all.sort((a, b) => Date.parse(b.createdAt) - Date.parse(a.createdAt))
  const found: AccountPhoto[] = []
  for (const photo of all) {
    if (found.length === count) break
    if (!found.some((other) => isEqual(other, photo))) found.push(photo)
  }
  return found
}
