import type { Photo } from '../photos.ts'
import type { Scene } from '../stage.ts'

/** What somebody has entered, as a film takes it. */
export interface Told {
  /** The text, colour or drawing of a field, or nothing where it was left empty. */
  text(field: string): string
  photo(field: string): Promise<Photo>
}

/** Makes scenes of it. Each fades into the next. */
export type Story = (told: Told) => Promise<Scene[]>
