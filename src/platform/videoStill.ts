import { getThumbnailAsync } from 'expo-video-thumbnails'

/** The address of a picture of a local video's first frame. Throws when none can be made. */
export async function videoStill(address: string): Promise<string> {
  return (await getThumbnailAsync(address, { time: 0, quality: 0.8 })).uri
}
