import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { CaptionViewMode } from '@/components/postSheets/CaptionViewMode'
import type { MediaSlideProps } from './PhotoSlide'
import { VideoSlidePlayer } from './VideoSlidePlayer'

export interface VideoSlideProps extends MediaSlideProps {
  /** The editor is being prepared, or the sheet for a copy is open: the video waits. */
  loadingIMGLY: boolean
  copyToAlbum?: boolean
  /** Only the slide in front and its neighbours hold a player. */
  shouldRenderVideoComponent: boolean
}

/** A video in a viewer. */
export const VideoSlide = memo(function VideoSlide({ route, openModal, ...player }: VideoSlideProps) {
  const { link, caption, albumTitle, albumImage } = route.params
  return (
    <View style={styles.slide}>
      <VideoSlidePlayer uri={link} {...player} />
      {player.isFocused && !player.isOnlyContentMode && (
        <CaptionViewMode openModal={openModal} caption={caption} albumTitle={albumTitle} albumImage={albumImage} />
      )}
    </View>
  )
})

const styles = StyleSheet.create({ slide: { flex: 1, overflow: 'hidden' } })
