import type { VideoPlayer, VideoView } from 'expo-video'

/** How large the pictures of a loaded video are, as far as that is known. */
export const videoSize = (player: VideoPlayer, _view: VideoView | null) => player.videoTrack?.size
