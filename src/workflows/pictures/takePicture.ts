import { takePhoto } from '@/deviceAccess/takePhoto'
import { takenPhotos } from '../uploads/takenPhotos'

/**
 * Takes a photo that is to become a portrait, a cover or part of a film. The pickers offer it for some days: should it not
 * arrive, or its screen be left, it exists nowhere else.
 */
export async function takePicture() {
  const uri = await takePhoto()
  if (!uri) return undefined
  takenPhotos.keep('', uri, { isPutBack: true }) // nobody has meant it for a Timeline
  return uri
}
