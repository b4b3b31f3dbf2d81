import { atHome } from './atHome.ts'
import { outAndAbout } from './outAndAbout.ts'

export { phoneFilms } from './films.ts'

/** What the sample phone has in its photo library, most of it not on any Timeline yet. */
export const phonePhotos = { ...atHome, ...outAndAbout }
