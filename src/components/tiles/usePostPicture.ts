import { useState } from 'react'
import { getThumbnailFromLocalVideo } from '@/api/files/mediaFiles'
import { files } from '@/platform/files'
import { videoStill } from '@/platform/video/videoStill'

interface PostPicture {
  mimetype?: string
  /** The square picture of the post, or its file on this device while it is on its way. */
  thumbnail?: string
  /** The whole file. */
  link?: string
}

/** The address of the picture that stands for a photo or video, and what to do when it can't be shown. */
export function usePostPicture({ mimetype, thumbnail = '', link = '' }: PostPicture) {
  const isPhoto = mimetype === 'jpg'
  const isLocal = files.isOnDevice(thumbnail)
  const first = !isPhoto && isLocal && thumbnail ? link || thumbnail : thumbnail
  const [replacement, setReplacement] = useState<{ of: string; address: string }>()

  /** An edited video still has the name of the file before. */
  const stillOnDevice = async () =>
    (await getThumbnailFromLocalVideo(link)) || (await getThumbnailFromLocalVideo(thumbnail))

  /** Tries one other picture, whichever fails. */
  const replace = async () => {
    if (replacement?.of === first) return
    const address = isPhoto ? link : isLocal ? await stillOnDevice() : await stillOf(link)
    if (address !== undefined) setReplacement({ of: first, address })
  }

  return [files.currentAddress(replacement?.of === first ? replacement.address : first), replace] as const
}

const stillOf = (video: string) => videoStill(video).catch(() => undefined)
