import { VideoView as SystemVideoView, type VideoViewProps } from 'expo-video'

export { useVideoPlayer } from 'expo-video'

/** Android draws a film behind the app unless told otherwise: what a page cuts off would cover the film of the next one. */
export class VideoView extends SystemVideoView {
  static defaultProps?: Partial<VideoViewProps> = { surfaceType: 'textureView' }
}
