import { order } from './order'
import { photos } from './photos'
import { templates } from './templates'
import { videos } from './videos'

/** Short films that the server makes of the family's photos. */
export const studio = { ...templates, ...videos, ...photos, ...order }
