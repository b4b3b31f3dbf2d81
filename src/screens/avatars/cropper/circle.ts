import { crop, getImageStyles, type Size } from '@/components/crop/geometry'
import { DeviceMetrics } from '@/components/tokens'
import { cropPhoto } from '@/platform/media/photoCrop'
import { randomId } from '@/platform/randomId'

const { width, height } = DeviceMetrics.window

/** The circle that a photo is moved beneath. */
export const RADIUS = 0.4 * width
export const centre = { x: width / 2, y: 0.4 * height }
export const frame = { width: 2 * RADIUS, height: 2 * RADIUS }
/** So near is a photo at first. */
export const openingZoom = 1.2

const avatar = { width: 300, height: 300 }

/** Cuts the square around the circle out of a photo. Gives the address of the new file. */
export const cropAvatar = (photo: string, part: ReturnType<typeof crop>) =>
  cropPhoto(photo, { turns: 0, ...part }, `avatar-${randomId()}.jpg`, avatar)

/**
 * Cuts out the middle of a photo that nobody places. Of an upright one it takes the whole width, a little above the
 * middle: that way the head is in it, whether the child lies, sits or stands.
 */
export function cropAvatarByItself(photo: string, size: Size) {
  const isUpright = size.height > size.width
  const scale = isUpright ? 1 : openingZoom
  const middle = crop({ layout: getImageStyles(size, RADIUS), frame, position: { x: 0, y: 0 }, scale })
  return cropAvatar(photo, isUpright ? { ...middle, y: 0.75 * middle.y } : middle)
}
