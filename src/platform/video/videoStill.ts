import { getThumbnailAsync } from 'expo-video-thumbnails'

/** The address of a picture of a local video, by default of its first frame. Throws when none can be made. */
export async function videoStill(address: string, seconds = 0): Promise<string> {
  return (await getThumbnailAsync(address, { time: seconds * 1000, quality: 0.8 })).uri
}
