/*
 * Lets the person place a photo under a circle and turns the visible part into an avatar file. The
 * photo is first prepared by a hook, then drawn by the circle area, which reports when it has
 * loaded and is asked for the chosen part only when Done is pressed. The new file goes to setImage
 * first and setDefaultImageId second, and the answer of the latter decides whether the cropper
 * closes.
 */
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { somethingWentWrongPopUp } from '@/bridge/popUps'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { usePictureToCrop } from '@/components/crop/usePictureToCrop'
import { CrossSmall } from '@/components/icons/CrossSmall'
import { Text } from '@/components/Text'
import { accentDefault, black, HIT_SLOP, txtIcnDefault, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { impact } from '@/platform/device/haptics'
import { CircleArea, type CircleAreaRef } from './CircleArea'
import { cropAvatar } from './circle'

/**
 * Gets the id of a default avatar, 0 for a file. Whoever sends a picture at once tells whether it has arrived: until then
 * the cropper stays, as a photo that was only just taken is nowhere else. `isWanted` turns false when somebody leaves it.
 */
export type SetDefaultImageId = (id: string | 0, isWanted: () => boolean) => unknown

export interface AvatarCropperProps {
  photo: string
  /** Gets the new file, 300 pixels wide and high. */
  setImage: (avatar: string) => void
  setDefaultImageId?: SetDefaultImageId
  /** The picture is there, or the person gives up. */
  onClose: () => void
}

export function AvatarCropper({ photo, setImage, setDefaultImageId, onClose }: AvatarCropperProps) {
  const { t } = useTranslation()
  const { top } = useSafeAreaInsets()
  const area = useRef<CircleAreaRef>(null)
  // Set by the circle area once the picture is drawn. Until then Done is disabled and the
  // preloader covers the area.
  const [isLoaded, setIsLoaded] = useState(false)
  const [isBusy, run] = useBusy()
  const isReady = isLoaded && !isBusy
  // For a photo that can be neither prepared nor drawn. Staying would leave a screen on which Done
  // never becomes available, so it closes after the message.
  const giveUp = () => {
    somethingWentWrongPopUp()
    onClose()
  }
  const picture = usePictureToCrop(photo, giveUp)

  const finish = () =>
    run(async (isWanted) => {
      // Read at the moment of the press, so it reflects the last position and scale. Without a
      // mounted area or a part there is nothing to cut, and the press has no effect.
      const part = area.current?.part()
      if (!part) return
      try {
        const avatar = await cropAvatar(photo, part)
        // Cutting takes time. If the cropper was left meanwhile, the caller must not get a picture
        // that was given up.
        if (!isWanted()) return
        impact('medium')
        setImage(avatar)
        // The id 0 tells the caller that this is a file and not a default avatar. It comes after
        // setImage, so the caller already has the file when it is asked to send it.
        const hasArrived = await setDefaultImageId?.(0, isWanted)
        // Only an explicit false keeps the cropper open. A missing callback, or one that returns
        // nothing, gives undefined and closes it.
        if (hasArrived !== false && isWanted()) onClose()
      } catch {
        // Unlike giveUp this does not close: the photo and its position remain, and Done can be
        // pressed again.
        if (isWanted()) somethingWentWrongPopUp()
      }
    })

  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <View style={styles.bar}>
        <CustomPressable
          aria-label={t('achievementCloseButtonLabel')}
          hitSlop={HIT_SLOP.regular}
          buttonStyle={styles.cross}
          onPress={onClose}
        >
          <CrossSmall stroke={white} />
        </CustomPressable>
        <CustomPressable
          title={t('Done')}
          hitSlop={HIT_SLOP.middle}
          disabled={!isReady}
          buttonStyle={!isReady && styles.resting}
          titleStyle={styles.done}
          onPress={finish}
        />
      </View>
      <Text variant="medium14" style={styles.hint}>
        {t('ResizeAndPosition')}
      </Text>
      <View style={styles.area}>
        {picture && <CircleArea ref={area} picture={picture} onLoad={() => setIsLoaded(true)} onError={giveUp} />}
        <Preloader showPreloader={!isReady} whitePreloader isConfined />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignSelf: 'stretch', backgroundColor: black },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 15, paddingBottom: 0 },
  cross: { width: 40, height: 40, borderRadius: 20, backgroundColor: txtIcnDefault },
  resting: { opacity: 0.5 },
  done: { fontSize: 14, color: accentDefault },
  hint: { marginTop: 42, marginHorizontal: 15, color: white },
  area: { flex: 1, overflow: 'hidden' },
})
