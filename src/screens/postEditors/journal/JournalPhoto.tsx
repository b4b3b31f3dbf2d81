/*
 * Draws the photo of an entry as a square as wide as the window, with a menu to swap or delete it.
 * A tap sets `isLookedAt`, which hands the same picture to `ScaleModal`; closing that clears it
 * again. The photo itself belongs to the caller, who learns of a swap or deletion through the
 * callbacks.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { ScaleModal } from '@/components/devicePhotos/ScaleModal'
import { MiniMenuAnimations } from '@/components/miniMenu/configuration'
import { MiniMenuButton } from '@/components/miniMenu/MiniMenuButton'
import { useMiniMenu } from '@/components/miniMenu/useMiniMenu'
import { bgDefault, DeviceMetrics } from '@/components/tokens'
import { files } from '@/platform/files'
import { Image } from '@/platform/views/Image'

interface JournalPhotoProps {
  photo: string
  /** What a screen reader calls it. */
  label: string
  onSwap: () => void
  onDelete: () => void
}

/** The photo of a journal entry, with what can be done with it. */
export function JournalPhoto({ photo, label, onSwap, onDelete }: JournalPhotoProps) {
  const { menu, afterClosing } = useMiniMenu()
  const [isLookedAt, setIsLookedAt] = useState(false)
  /** The stored photo whose smaller form is not there yet. */
  const [withoutMiddle, setWithoutMiddle] = useState<string>()
  // The link is remembered rather than a plain yes or no: once another photo is put in, the two
  // differ and its smaller form is tried first again.
  const isWhole = files.isOnDevice(photo) || withoutMiddle === photo
  // A stored `moon.jpg` is asked for as `moon_middle.jpg`. If that fails to load, the next render
  // asks for `moon.jpg` itself.
  const uri = isWhole ? getCachedUrl(photo) : getCachedUrl(photo).replace('.jpg', '_middle.jpg')

  return (
    <View style={styles.photo}>
      <CustomPressable aria-label={label} buttonStyle={styles.fill} onPress={() => setIsLookedAt(true)}>
        <Image source={uri} contentFit="cover" style={styles.fill} onError={() => setWithoutMiddle(photo)} />
      </CustomPressable>
      <MiniMenuButton
        {...menu}
        wrapperButtonStyle={styles.menu}
        itemsConfiguration={{
          itemType: 'journal',
          typeOfEnterExitAnimation: MiniMenuAnimations.RIGHT_CORNER,
          swapImageCallBack: afterClosing(onSwap),
          deleteCallback: afterClosing(onDelete),
        }}
      />
      <ScaleModal
        studioPreview
        isWhole
        asset={isLookedAt ? { uri, mediaType: 'photo' } : undefined}
        onClose={() => setIsLookedAt(false)}
      />
    </View>
  )
}

const { width } = DeviceMetrics.window

const styles = StyleSheet.create({
  photo: { width, height: width, backgroundColor: bgDefault },
  fill: { width: '100%', height: '100%' },
  menu: { position: 'absolute', top: 15, end: 15 },
})
