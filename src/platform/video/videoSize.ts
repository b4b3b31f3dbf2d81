import type { VideoPlayer, VideoView } from 'expo-video'
import { getThumbnailAsync } from 'expo-video-thumbnails'
import { files } from '../files'

/**
 * How large the pictures of a loaded video are seen, as far as that is known. The player tells their size before they are
 * turned, and a phone writes upright films lying on their side. What comes from the service is upright.
 */
export async function videoSize(player: VideoPlayer, _view: VideoView | null, address: string) {
  const size = player.videoTrack?.size
  if (!files.isOnDevice(address)) return size
  try {
    const { uri, width, height } = await getThumbnailAsync(files.currentAddress(address))
    await files.remove(uri)
    return { width, height }
  } catch {
    return size
  }
}
