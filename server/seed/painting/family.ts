/*
 * Makes one painting job for each film, photo and sound of the family album. A job gets a folder
 * and writes its files there under the entry's name, with endings such as _small and _squared for
 * the sizes. Photos are developed once and printed in several sizes side by side, whereas the
 * steps for a film run strictly one after another, since each reads what an earlier one wrote.
 */
import { link } from 'node:fs/promises'
import sharp from 'sharp'
import { asHeld, develop } from '../../drawing/picture.ts'
import { films, photos } from './album/index.ts'
import { compose, type Photo } from './album/photo.ts'
import { type Film, saveSound, shoot, takeStill } from './films.ts'
import { type SoundName, sounds } from './sounds.ts'
import type { Work } from './work.ts'

/** The photos, films and sounds that the sample family has posted, each with the sizes that the app asks for. */
export const paintFamily = (): Work[] => [
  ...Object.entries(films).map(([name, film]) => paintFilm(name, film)),
  ...Object.entries(photos).map(([name, photo]) => paintPhoto(name, photo)),
  ...(Object.keys(sounds) as SoundName[]).map(
    (name): Work =>
      (folder) =>
        saveSound(name, `${folder}/${name}.m4a`),
  ),
]

const paintPhoto =
  (name: string, photo: Photo): Work =>
  async (folder) => {
    const file = `${folder}/${name}`
    // Developing happens once and is kept as raw pixels, so that no size is made from an already
    // compressed JPEG.
    const { data, info } = await (await develop(compose(name, photo))).raw().toBuffer({ resolveWithObject: true })
    // A fresh pipeline for each file. Raw pixels carry no header, so width, height and channels
    // have to come along in info.
    const print = () => sharp(data, { raw: info })
    // Only the full-size file passes through asHeld, with 6 for tall photos and 1 for the others.
    // The small one keeps its proportions within 800 by 800, so 1600 by 1200 would become 800 by
    // 600. The squared one names no fit, and sharp then fills the box and crops what sticks out.
    await Promise.all([
      asHeld(print(), photo.shape === 'tall' ? 6 : 1)
        .jpeg({ quality: 84 })
        .toFile(`${file}.jpg`),
      print().jpeg({ quality: 84 }).toFile(`${file}_middle.jpg`),
      print()
        .resize({ width: 800, height: 800, fit: 'inside', withoutEnlargement: true })
        .jpeg()
        .toFile(`${file}_small.jpg`),
      print().resize({ width: 640, height: 640, withoutEnlargement: true }).jpeg().toFile(`${file}_squared.jpg`),
    ])
  }

const paintFilm =
  (name: string, film: Film): Work =>
  async (folder) => {
    const file = `${folder}/${name}`
    await shoot(name, film, `${file}.mp4`)
    // A hard link, so the small version takes no extra space and no second encoding. It needs both
    // names on one file system and fails if the small name is already taken.
    await link(`${file}.mp4`, `${file}_small.mp4`)
    // Taken half a second in, so a film has to last longer than that.
    await takeStill(`${file}.mp4`, 0.5, `${file}_thumbnail.jpg`)
    // Made from the thumbnail, which must be finished first; sharp crops it to the middle square.
    await sharp(`${file}_thumbnail.jpg`).resize(600, 600).jpeg().toFile(`${file}_squared.jpg`)
  }
