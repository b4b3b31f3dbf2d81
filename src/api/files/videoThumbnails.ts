import { files } from '@/platform/files'
import { videoStill } from '@/platform/video/videoStill'

/** The name of a file without its folder and its last extension. */
const getLocalFileName = (path: string) => (path.split('/').pop() ?? '').split('.').slice(0, -1).join('.')

/** The media editor names its files so. */
const isEdited = (path: string) => path.includes('/imgly')

/** Where the still of an edited video lies: beside it. For any other file, the fallback or the file itself. */
export const getPathToVideoThumbnail = (path: string, fallback = path) =>
  isEdited(path) ? path.replace(/\.[^./]*$/, '.jpg') : fallback

/** Keeps a still of an edited video, so that lists need not make one each time. */
export async function saveVideoThumbnail(video: string) {
  const name = getLocalFileName(video)
  if (!name) return
  try {
    await files.keep(await videoStill(video), `${name}.jpg`)
  } catch {} // whoever shows the video makes another one
}

export function deleteVideoThumbnail(video: string) {
  if (isEdited(video)) files.remove(getPathToVideoThumbnail(video)).catch(() => {})
}
