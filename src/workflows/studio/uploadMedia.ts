import { aws } from '@/api/files/aws'
import { getMediaInfo } from '@/api/files/mediaFiles'
import { ERROR_MESSAGE, WorkflowRunner } from '@/store'

/** What the server does with a photo before it can be part of a film. */
export const StudioUploadStatus = { PRESIGNED: 'presigned', CONVERTING: 'converting', READY: 'ready' } as const

/** Sends a photo of the device that goes into a film only. Gives what the server made of it, or that it did not work. */
export async function uploadMedia({ localLink }: { localLink: string }) {
  const original = await send(localLink).catch(() => undefined)
  return original ?? ERROR_MESSAGE.BASIC_ERROR
}

async function send(uri: string) {
  const info = await getMediaInfo(uri)
  if (!info) return undefined
  // Android names no type for "IMG_1~2.jpg" or "Größe.jpg": JavaFile.kt. Only photos are sent here.
  const { size: fileSize, type = 'image/jpeg', mimetype = 'jpeg' } = info
  const [place] = (await WorkflowRunner.run(['studio', 'getStudioSignedUrls'], { fileSize, mimetype })) ?? []
  if (!place) return undefined
  const { preSignedUrl, mediaUid, specificPrefix } = place
  const { location } = await aws.uploadWatched({ preSignedUrl, uri, type })
  if (!location) return undefined
  const file = { filePath: location, mediaUid, specificPrefix }
  const originals = await WorkflowRunner.run(['studio', 'saveStudioOriginals'], file)
  return originals ? originals[0] : undefined
}
