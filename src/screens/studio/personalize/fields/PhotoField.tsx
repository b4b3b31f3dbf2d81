/*
 * Draws a photo field in its stages: an empty box that opens the picker, a photo being sent, one
 * that is there, and one that failed. Which stage it is follows from value, the address in the
 * form, and media, the local photo with its status. In the preview the same photo stands beside
 * its label, without the button to change it. Picking and enlarging are done by the screen through
 * the two callbacks.
 */
import { StyleSheet, View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { AddImageIcon } from '@/components/icons/AddImageIcon'
import { LineIcon } from '@/components/icons/LineIcon'
import { Text } from '@/components/Text'
import { alertDefault, black25, HIT_SLOP, transparent, txtDisabled, txtQuiet, white } from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { BlurContainer } from '@/platform/views/Blur'
import { Image } from '@/platform/views/Image'
import type { TemplateItem } from '@/store'
import { useCardsSizes } from '../../useCardsSizes'
import type { LocalMedia } from '../useTemplatePhotos'
import { FieldBox } from './FieldBox'

interface PhotoFieldProps {
  item: TemplateItem
  /**
   * Empty while there is no address in the form yet, even if a local photo is already being sent.
   */
  value: string
  /**
   * Shown in the empty box alone; once there is a photo, what can go wrong is told by media.
   */
  hasError: boolean
  isPreview: boolean
  /** The photo of the device that was picked for it. */
  media?: LocalMedia
  /**
   * Serves the empty box, the swap button and Retry alike.
   */
  openPicker: () => void
  /** Shows the photo large, or asks whether to go on sending it. */
  openPreview: () => void
}

/** A photo for the film, which may still be on its way to the server. */
export function PhotoField(props: PhotoFieldProps) {
  const { item, value, hasError, isPreview, media, openPicker, openPreview } = props
  const { t } = useTranslation()
  const sizes = useCardsSizes()
  // The sizes for the preview and for filling in differ, and the picture is fitted into them
  // without being cut.
  const size = isPreview
    ? { width: sizes.CUSTOMIZE_PLACEHOLDER_WIDTH, height: sizes.CUSTOMIZE_PLACEHOLDER_HEIGHT }
    : { width: sizes.CUSTOMIZE_SELECTED_MEDIA_WIDTH, height: sizes.CUSTOMIZE_SELECTED_MEDIA_HEIGHT }

  // Both have to be missing. A photo that was just picked has media but no value yet, and would
  // otherwise look as if it had not been taken.
  if (!value && !media) {
    // Anything but 'portrait', a missing orientation included, gives the hint for landscape; the
    // word becomes the end of the translation key.
    const context = item.preferredOrientation === 'portrait' ? 'Portrait' : 'Landscape'
    // The button fills the whole box and holds the label itself, so FieldBox gets no title.
    return (
      <FieldBox>
        <CustomPressable buttonStyle={styles.empty} onPress={openPicker}>
          {hasError && (
            <Text variant="semiBold12" role="alert" style={styles.error}>
              {t('studioTemplateItemErrorPhoto')}
            </Text>
          )}
          <AddImageIcon />
          <Text variant="semiBold13" style={styles.label}>
            {item.textPlaceholder}
          </Text>
          <Text variant="medium10" style={styles.hint}>
            {t(`studioCustomizeOrientation${context}`)}
          </Text>
        </CustomPressable>
      </FieldBox>
    )
  }

  // While this is true the swap button is disabled and pale, but the photo can still be pressed:
  // the screen then asks whether to stop the upload.
  const isOnItsWay = media?.status === 'uploading'
  // The address in the form comes before the local photo, which stays as placeholder, so that the
  // picture does not go blank while the other loads. After a failure a dark layer covers the whole
  // box, buttons included, and comes last so that it lies on top. Its Retry opens the picker, so a
  // photo is chosen again rather than the old one resent.
  return (
    <FieldBox style={isPreview && styles.clear}>
      <CustomPressable aria-label={item.textPlaceholder} pressedOpacity={0.7} onPress={openPreview}>
        <Image
          source={value ? getCachedUrl(value) : media?.localUri}
          placeholder={media?.localUri}
          placeholderContentFit="contain"
          contentFit="contain"
          accessibilityLabel=""
          style={size}
        />
        {isOnItsWay && (
          <View style={styles.progress}>
            <Preloader showPreloader whitePreloader isConfined />
          </View>
        )}
      </CustomPressable>
      {isPreview ? (
        <Text variant="semiBold14" style={styles.words}>
          {item.textPlaceholder}
        </Text>
      ) : (
        <CustomPressable
          aria-label={t('studioChangePhoto')}
          disabled={isOnItsWay}
          hitSlop={HIT_SLOP.regular}
          buttonStyle={styles.swap}
          onPress={openPicker}
        >
          <LineIcon name="swap" size={20} color={isOnItsWay ? txtDisabled : undefined} />
        </CustomPressable>
      )}
      {media?.status === 'failed' && (
        <BlurContainer tint="dark" intensity={80} style={styles.failed}>
          <Text variant="semiBold13" style={styles.failure}>
            {t('NetworkFailedCard')}
          </Text>
          <CustomPressable
            title={t('Retry')}
            hitSlop={HIT_SLOP.big}
            titleStyle={[styles.failure, styles.retry]}
            onPress={openPicker}
          />
        </BlurContainer>
      )}
    </FieldBox>
  )
}

/**
 * clear takes away border and background and sets photo and label in a row; it works because
 * FieldBox applies the style it is given last. The corner radius of swap and progress is half
 * their height, 16 of 32 and 12 of 24, which makes the ends round.
 */
const styles = StyleSheet.create({
  empty: { flexGrow: 1, alignSelf: 'stretch', gap: 6, padding: 8 },
  error: { color: alertDefault },
  label: { lineHeight: 17, textAlign: 'center' },
  hint: { textAlign: 'center', color: txtQuiet },
  clear: { flexDirection: 'row', justifyContent: 'flex-start', gap: 14, borderWidth: 0, backgroundColor: transparent },
  words: { flex: 1, lineHeight: 19 },
  progress: {
    position: 'absolute',
    top: 6,
    right: 6,
    width: 34,
    height: 24,
    overflow: 'hidden',
    borderRadius: 12,
    backgroundColor: black25,
  },
  swap: { position: 'absolute', top: 4, right: 4, width: 32, height: 32, borderRadius: 16, backgroundColor: white },
  failed: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', gap: 10, padding: 10 },
  failure: { lineHeight: 17, textAlign: 'center', color: white },
  retry: { fontSize: 14, textDecorationLine: 'underline' },
})
