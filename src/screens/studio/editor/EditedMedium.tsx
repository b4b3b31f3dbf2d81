/*
 * Fits an edited photo or video into the space its parent leaves. The outer view is measured on
 * layout, margins are taken off, and each render computes the largest size with the right
 * proportions from that. A video shows as a still picture with a button that opens the player.
 * Before the first layout the room is 0 by 0, and so is the medium.
 */
import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { bgDefault } from '@/components/tokens'
import { useVideoPlayer, VideoView } from '@/platform/video/videoPlayer'
import { Image } from '@/platform/views/Image'
import { PlayButton } from '../PlayButton'

interface EditedMediumProps {
  uri: string
  mediaType: 'photo' | 'video'
  width?: number
  height?: number
}

/** The edited photo, or the first picture of the video with the way to see it, as large as there is room. */
export function EditedMedium({ uri, mediaType, width, height }: EditedMediumProps) {
  const navigation = useNavigation()
  const [room, setRoom] = useState({ width: 0, height: 0 })
  // Without both dimensions the medium takes the proportions of the room; `|| 1` avoids 0 / 0
  // before the first layout.
  const ratio = width && height ? width / height : room.width / (room.height || 1)
  // The limits are the width of the room, the width at which the height is full, and the medium's
  // own width, beyond which it is not enlarged. A photo of 1000 by 2000 in a room of 300 by 500
  // has ratio 0.5, so min(300, 250, 1000) = 250 wide and 500 high.
  const shownWidth = Math.min(room.width, room.height * ratio, width ?? Number.POSITIVE_INFINITY)
  const size = { width: shownWidth, height: shownWidth / (ratio || 1) }

  return (
    <View style={styles.place} onLayout={({ nativeEvent }) => setRoom(roomIn(nativeEvent.layout))}>
      <View style={[styles.medium, size]}>
        {mediaType === 'video' ? (
          <>
            <Still uri={uri} />
            <PlayButton
              size={70}
              reach={20}
              onPress={() =>
                navigation.navigate('VideoPlayerModal', { video: { localPath: uri }, shouldHideBottomButton: true })
              }
            />
          </>
        ) : (
          <Image source={uri} accessibilityLabel="" contentFit="cover" style={StyleSheet.absoluteFill} />
        )}
      </View>
    </View>
  )
}

/**
 * A component of its own because hooks can't be called conditionally: this way a photo creates no
 * player.
 */
function Still({ uri }: { uri: string }) {
  const player = useVideoPlayer(uri)
  return <VideoView player={player} nativeControls={false} contentFit="cover" style={styles.still} />
}

/**
 * As the medium is centred, this leaves at least 40 on either side and 5 above and below.
 */
const roomIn = ({ width, height }: { width: number; height: number }) => ({ width: width - 80, height: height - 10 })

const styles = StyleSheet.create({
  still: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', minHeight: 0 },
  medium: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 20,
    backgroundColor: bgDefault,
  },
})
