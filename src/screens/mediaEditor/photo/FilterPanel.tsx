/*
 * Shows the photo once without a filter and once with each filter, and puts the chosen one into
 * the edits. The samples are drawn off screen from the preview, cropped to a square and passed to
 * the images as data addresses. They show neither crop nor other edits, so they depend on the
 * photo alone. An undefined name stands for no filter throughout, from the sample to the edits.
 */
import { useMemo } from 'react'
import { Image, StyleSheet } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { accentDefault, textStyles, transparent, white } from '@/components/tokens'
import { Strip } from '@/components/widgets/Strip'
import { useTranslation } from '@/localization/translate'
import { FilterMode, ImageFormat, MipmapMode, Skia } from '@/platform/media/skia'
import { type FilterName, filterNames, filters } from './colours'
import type { OpenPhoto } from './savePhoto'
import type { EditsInHand } from './useEdits'

const side = 64

/** Gives all of the photo another mood. */
export function FilterPanel({ photo, hand }: { photo: OpenPhoto; hand: EditsInHand }) {
  const { t } = useTranslation()
  // Drawing and encoding the samples is costly, so a change of the edits, which renders the panel
  // again, must not repeat it.
  const samples = useMemo(
    () => [undefined, ...filterNames].map((name) => ({ name, address: sampleOf(photo, name) })),
    [photo],
  )

  const choose = (filter?: FilterName) => {
    // Pressing the filter in use would otherwise open a step that changes nothing.
    if (filter === hand.edits.filter) return
    hand.begin()
    hand.change((edits) => ({ ...edits, filter }))
  }

  return (
    <Strip role="radiogroup" aria-label={t('photoEditor.filter')} contentContainerStyle={styles.row}>
      {samples.map(({ name, address }) => (
        <CustomPressable
          key={name ?? 'none'}
          role="radio"
          aria-checked={hand.edits.filter === name}
          onPress={() => choose(name)}
        >
          <Image source={{ uri: address }} style={[styles.sample, hand.edits.filter === name && styles.chosen]} />
          <Text style={styles.name}>{t(`photoEditor.${name ?? 'none'}`)}</Text>
        </CustomPressable>
      ))}
    </Strip>
  )
}

/** The middle of the photo as a small square. */
function sampleOf({ preview }: OpenPhoto, name?: FilterName) {
  // Twice the side, 128 pixels for 64 points, keeps the sample sharp on dense screens. Without a
  // surface the image gets no address, while its name can still be pressed.
  const surface = Skia.Surface.Make(2 * side, 2 * side)
  if (!surface) return undefined
  const [width, height] = [preview.width(), preview.height()]
  const shorter = Math.min(width, height)
  // The largest square in the middle: 400 by 300 pixels give a square of 300 that starts at x 50,
  // y 0.
  const middle = Skia.XYWHRect((width - shorter) / 2, (height - shorter) / 2, shorter, shorter)
  const paint = Skia.Paint()
  if (name) paint.setColorFilter(Skia.ColorFilter.MakeMatrix([...filters[name]]))
  const place = Skia.XYWHRect(0, 0, 2 * side, 2 * side)
  surface.getCanvas().drawImageRectOptions(preview, middle, place, FilterMode.Linear, MipmapMode.Linear, paint)
  const sample = surface.makeImageSnapshot().encodeToBase64(ImageFormat.JPEG, 80)
  // The surface holds native memory and may go once the snapshot has been encoded into a string.
  surface.dispose()
  return `data:image/jpeg;base64,${sample}`
}

const styles = StyleSheet.create({
  row: { gap: 10, alignItems: 'center' },
  sample: { width: side, height: side, borderRadius: 12, borderWidth: 2, borderColor: transparent },
  chosen: { borderColor: accentDefault },
  name: { ...textStyles.medium13, marginTop: 4, fontSize: 11, lineHeight: 14, textAlign: 'center', color: white },
})
