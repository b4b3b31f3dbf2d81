import type { Track } from '../templates/fields.ts'
import { makeFilm } from './make.ts'
import { readPhoto } from './photos.ts'
import { stories } from './stories/index.ts'

/** What this program makes a film of, for the service that has started it. */
export interface Order {
  story: string
  track: Track
  /** Texts, colours and drawings, by the name of their field. */
  entries: Record<string, string>
  /** The files of the photos, by the name of their field. */
  photos: Record<string, string>
  /** Where the film and its pictures go. */
  folder: string
}

/** Nobody waits for a film whose service has ended. */
process.once('disconnect', () => process.exit())

process.once('message', async ({ story, track, entries, photos, folder }: Order) => {
  const make = stories[story]
  if (!make) throw new Error(`There is no film ${story}`)
  const scenes = await make({
    text: (field) => entries[field] ?? '',
    photo: (field) => readPhoto(photos[field] as string),
  })
  const seconds = await makeFilm({ scenes, track }, Object.keys(photos), folder)
  process.send?.(seconds, () => process.exit())
})
