import { ImageFormat } from '@/platform/media/skia'
import { pictureOfText } from '@/platform/media/textPicture'
import { type Edits, unedited } from '@/screens/mediaEditor/photo/edits'
import { closePhoto, openPhoto, openPicture, savePhoto } from '@/screens/mediaEditor/photo/savePhoto'

/** What is measured of the photo editor, in a page of its own. */
const editor = {
  /** Gives the address of a copy that lies in the page, as a photo lies on a phone. */
  keep: async (photo: string) => URL.createObjectURL(await (await fetch(photo)).blob()),

  /** With colour, a stroke, a sticker and a text: from "Done" to the new file. */
  async saveEdited(source: string, sticker: string) {
    const middle = { x: 2000, y: 1500, angle: 0.2 }
    const points = Array.from({ length: 60 }, (_, i) => ({ x: 300 + 50 * i, y: 800 + 400 * Math.sin(i / 6) }))
    const edits: Edits = {
      ...unedited,
      adjustments: { brightness: 0.3, warmth: 0.4 },
      filter: 'honey',
      layers: [
        { kind: 'stroke', id: '1', color: '#F03D3D', width: 60, points },
        { kind: 'sticker', id: '2', picture: await openPicture(sticker), width: 1100, ...middle },
        {
          kind: 'text',
          id: '3',
          text: 'Two!',
          color: '#FFFFFF',
          picture: pictureOfText('Two!', '#FFFFFF'),
          width: 1500,
          ...middle,
        },
      ],
    }
    const photo = await openPhoto(source)
    const start = performance.now()
    await savePhoto(photo, edits, 'edited.jpg')
    const time = performance.now() - start
    closePhoto(photo)
    return time
  },

  /** What nothing can be faster than. */
  async saveUnchanged(source: string) {
    const start = performance.now()
    const photo = await openPicture(source)
    photo.encodeToBytes(ImageFormat.JPEG, 92)
    photo.dispose()
    return performance.now() - start
  },
}

Object.assign(globalThis, { editor })
export type PhotoEditor = typeof editor
