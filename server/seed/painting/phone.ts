import { writeFileSync } from 'node:fs'
import { stat } from 'node:fs/promises'
import dayjs, { type Dayjs } from 'dayjs'
import sharp from 'sharp'
import { asHeld, develop } from '../../drawing/picture.ts'
import { phoneFilms, phonePhotos } from './album/phone/index.ts'
import { type Album, places, type Shot } from './album/phone/shot.ts'
import { compose, type Photo } from './album/photo.ts'
import { type Film, repeat, shoot, takeStill } from './films.ts'
import type { Work } from './work.ts'

/** A photo or film of the sample phone, as its library tells of it. Addresses are relative to the manifest's. */
export interface PhoneItem {
  id: string
  /** The name of the file, which is also its address. */
  name: string
  thumbnail: string
  type: 'image/jpeg' | 'video/mp4'
  /** As it is to be shown, after the turn that the file asks for. */
  width: number
  height: number
  bytes: number
  /** Seconds; 0 for a photo. */
  duration: number
  takenAt: string
  albums: Album[]
  place: (typeof places)[keyof typeof places] | null
}

const items: PhoneItem[] = []

/** The photos and films of the phone on which the browser's photo library is modelled. */
export const paintPhone = (): Work[] => [
  ...Object.entries(phoneFilms).map(
    ([name, shot]): Work =>
      async (folder) =>
        items.push(await takeFilm(folder, name, shot)),
  ),
  ...Object.entries(phonePhotos).map(
    ([name, shot]): Work =>
      async (folder) =>
        items.push(await takePhoto(folder, name, shot)),
  ),
]

/** Writes the manifest of everything painted, the newest first. */
export function listPhone(folder: string) {
  items.sort((a, b) => b.takenAt.localeCompare(a.takenAt))
  writeFileSync(`${folder}/library.json`, JSON.stringify(items))
}

/** The last time that it was this day and hour. */
function momentOf({ day, hour }: Shot): Dayjs {
  const now = dayjs()
  const [month = 1, ofMonth = 1] = typeof day === 'string' ? day.split('-').map(Number) : []
  const date = typeof day === 'number' ? now.subtract(day, 'day') : now.month(month - 1).date(ofMonth)
  const moment = date.startOf('day').add(hour * 3600, 'second')
  if (moment.isBefore(now)) return moment
  return typeof day === 'number' ? moment.subtract(1, 'day') : moment.subtract(1, 'year')
}

/** What all items have in common, and where the file goes. */
function describe(folder: string, prefix: string, shot: Shot, ending: string) {
  const moment = momentOf(shot)
  const id = `${prefix}_${moment.format('YYYYMMDD_HHmmss')}`
  return {
    moment,
    file: `${folder}/${id}`,
    item: {
      id,
      name: `${id}.${ending}`,
      thumbnail: `${id}_thumbnail.jpg`,
      takenAt: moment.toISOString(),
      albums: shot.albums ?? [],
      place: shot.place ? places[shot.place] : null,
    },
  }
}

async function takePhoto(folder: string, name: string, shot: Shot & { photo: Photo }): Promise<PhoneItem> {
  const { moment, file, item } = describe(folder, 'IMG', shot, 'jpg')
  const { data, info } = await (await develop(compose(name, shot.photo))).raw().toBuffer({ resolveWithObject: true })
  const print = () => sharp(data, { raw: info })
  const time = moment.format('YYYY:MM:DD HH:mm:ss')
  await asHeld(print(), shot.orientation ?? 1)
    .withExifMerge({
      IFD0: { Make: 'Brisvale', Model: 'Sample phone', DateTime: time },
      IFD2: { DateTimeOriginal: time, DateTimeDigitized: time },
      ...(shot.place && { IFD3: position(places[shot.place]) }),
    })
    .jpeg({ quality: 84 })
    .toFile(`${file}.jpg`)
  await print().resize(360, 360).jpeg().toFile(`${file}_thumbnail.jpg`)
  const { size: bytes } = await stat(`${file}.jpg`)
  return { ...item, type: 'image/jpeg', width: info.width, height: info.height, bytes, duration: 0 }
}

function position({ latitude, longitude }: { latitude: number; longitude: number }) {
  const degrees = (value: number) =>
    `${Math.floor(Math.abs(value))}/1 ${Math.round((Math.abs(value) % 1) * 600_000)}/10000 0/1`
  return {
    GPSLatitudeRef: latitude < 0 ? 'S' : 'N',
    GPSLatitude: degrees(latitude),
    GPSLongitudeRef: longitude < 0 ? 'W' : 'E',
    GPSLongitude: degrees(longitude),
  }
}

async function takeFilm(
  folder: string,
  name: string,
  { film, rounds = 1, ...shot }: Shot & { film: Film; rounds?: number },
): Promise<PhoneItem> {
  const { file, item } = describe(folder, 'VID', shot, 'mp4')
  await shoot(name, film, `${file}.mp4`)
  if (rounds > 1) await repeat(`${file}.mp4`, rounds)
  await takeStill(`${file}.mp4`, 0.5, `${file}_thumbnail.jpg`)
  const { width, height } = await sharp(`${file}_thumbnail.jpg`).metadata()
  const { size: bytes } = await stat(`${file}.mp4`)
  return { ...item, type: 'video/mp4', width, height, bytes, duration: film.seconds * rounds }
}
