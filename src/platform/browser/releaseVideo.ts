/** Safari keeps what a video has loaded long after it was left: the memory of an iPhone was full after some films. */
export function releaseVideo(video: HTMLVideoElement) {
  video.removeAttribute('src')
  video.load()
}
