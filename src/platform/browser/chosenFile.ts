import { addressOf } from '../files.web'

/** What some computers give no type: Windows knows no photos of iPhones. */
const typesByEnding: Record<string, string> = {
  heic: 'image/heic',
  heif: 'image/heif',
  avif: 'image/avif',
  webp: 'image/webp',
  mov: 'video/quicktime',
  m4v: 'video/mp4',
  mp4: 'video/mp4',
}

/** A file of the computer as somebody has chosen or dropped it, with its type. */
export function withType(file: File) {
  const type = typesByEnding[file.name.split('.').pop()?.toLowerCase() ?? '']
  return file.type || !type ? file : new File([file], file.name, { type, lastModified: file.lastModified })
}

export const isPhotoOrVideo = ({ type }: File) => /^(image|video)\//.test(type)
export const isVideo = ({ type }: File) => type.startsWith('video/')

/** What stands for a time that nobody knows: 1601 in Chrome, 1970 on a disk that was restored, 1980 in an archive. */
const unknownTimes = [Date.UTC(1601, 0, 1), 0, new Date(1980, 0, 1).getTime()]

/** When a file was last changed, in milliseconds, or the present: there, a photo without a date is found and dated. */
export const modifiedTime = ({ lastModified }: File) =>
  unknownTimes.includes(lastModified) ? Date.now() : lastModified

/** The same file, chosen again, has the same id. */
export const idOf = ({ name, size, lastModified }: File) => `${name}-${size}-${lastModified}`.replace(/[^\w.-]/g, '_')

export const endingOf = (file: File) => (isVideo(file) ? '.mp4' : '.jpg')

/** By which the pickers know it, whether it came to them or straight to a Timeline. */
export const addressInLibrary = (file: File) => addressOf(idOf(file) + endingOf(file))
