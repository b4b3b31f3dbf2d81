/*
 * Draws a small square for a queue item: a microphone for audio, otherwise an image from the
 * device. A video starts with the thumbnail path derived from its address; if that does not load,
 * onError makes a still and the state swaps it in. A journal shows its picture under a dark layer
 * with an icon.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { convertAssetLibraryToLocalIdentifier, getThumbnailFromLocalVideo } from '@/api/files/mediaFiles'
import { getPathToVideoThumbnail } from '@/api/files/videoThumbnails'
import { LineIcon } from '@/components/icons/LineIcon'
import { audioTileBg, black25, btnDisabled, txtIcnDefault, white } from '@/components/tokens'
import { files } from '@/platform/files'
import { Image } from '@/platform/views/Image'
import { kindOf, type UploadQueueItem } from '@/store'

/** What is on its way, in small. */
export function UploadPicture({ item }: { item: UploadQueueItem }) {
  const kind = shownAs(item)
  // Declared above the return for audio, because hooks have to run at every render.
  const [still, setStill] = useState<string>()
  if (kind === 'audio') {
    return (
      <View style={[styles.picture, styles.audio]}>
        <LineIcon name="microphone" color={txtIcnDefault} />
      </View>
    )
  }

  const file = ('localUri' in item && item.localUri) || item.localPath || item.local_path || ''
  const source = files.currentAddress(convertAssetLibraryToLocalIdentifier(file))
  const makeStill = async () => {
    // Runs for videos only, and not once a still is there: one that fails to load would otherwise
    // be made again and again.
    if (kind === 'video' && still === undefined) setStill(await getThumbnailFromLocalVideo(source))
  }
  return (
    <View style={styles.picture}>
      <Image
        source={still ?? (kind === 'video' ? getPathToVideoThumbnail(source) : source)}
        accessibilityLabel=""
        style={StyleSheet.absoluteFill}
        onError={makeStill}
      />
      {kind === 'journal' && (
        <View style={styles.journal}>
          <LineIcon name="journal" size={28} color={white} />
        </View>
      )}
    </View>
  )
}

function shownAs(item: UploadQueueItem) {
  // The journal check comes before mediaType, so a journal with a photo gets the icon too.
  if (item.isTimelinePost) return item.postType === 'journal' ? 'journal' : item.mediaType
  return kindOf(item.type)
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const

const styles = StyleSheet.create({
  picture: { width: 50, height: 50, borderRadius: 10, overflow: 'hidden', backgroundColor: btnDisabled },
  audio: { ...centred, backgroundColor: audioTileBg },
  journal: { ...StyleSheet.absoluteFill, ...centred, backgroundColor: black25 },
})
