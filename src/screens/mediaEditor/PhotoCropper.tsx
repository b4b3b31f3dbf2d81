/*
 * Offers quarter turns, fixed shapes and a zoom for one photo, and writes a new file when they
 * leave something changed. Turns and shape are React state, while the zoom is a shared value that
 * the bar and the crop area both use. The chosen part stays with the crop area and is asked for
 * through its ref when `apply` runs.
 */
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { LineIcon } from '@/components/icons/LineIcon'
import { accentDefault, textStyles, white, white20 } from '@/components/tokens'
import { cropPhoto } from '@/platform/media/photoCrop'
import { randomId } from '@/platform/randomId'
import { CropArea, type CropAreaRef } from './CropArea'
import type { ToolProps } from './MediaEditor'
import { ToolLayout } from './ToolLayout'
import { ZoomBar } from './ZoomBar'

/**
 * Width divided by height, so 4:5 is 0.8 and upright. The keys double as the titles of the
 * buttons.
 */
const shapes = { '1:1': 1, '4:5': 4 / 5, '5:4': 5 / 4, '16:9': 16 / 9 }
type Shape = keyof typeof shapes

/** Turns a photo and chooses the part of it that stays. */
export function PhotoCropper({ source, onDone }: ToolProps) {
  // Counts on past 3, because the crop area animates to -90° times this number: the fourth turn
  // goes on from -270° to -360° instead of spinning back to 0. Only `apply` reduces it, so 5 turns
  // are saved as 1.
  const [turns, setTurns] = useState(0)
  const [shape, setShape] = useState<Shape>()
  const zoom = useSharedValue(1)
  const area = useRef<CropAreaRef>(null)

  const apply = async () => {
    const part = area.current?.part()
    // A part that misses the full size by less than a thousandth counts as whole, so rounding
    // alone does not lead to a new file.
    const isWhole = !part || (part.width > 0.999 && part.height > 0.999)
    if (isWhole && turns % 4 === 0) return { uri: source, hasChanges: false }
    const whole = { x: 0, y: 0, width: 1, height: 1 }
    const uri = await cropPhoto(source, { ...(part ?? whole), turns: turns % 4 }, `imgly-${randomId()}.jpg`)
    return { uri, hasChanges: true }
  }

  return (
    <ToolLayout
      stage={<CropArea ref={area} source={source} turns={turns} aspect={shape && shapes[shape]} zoom={zoom} />}
      apply={apply}
      onDone={onDone}
    >
      <ZoomBar zoom={zoom} />
      <View style={styles.row}>
        <CustomPressable aria-label="90°" buttonStyle={styles.chip} onPress={() => setTurns(turns + 1)}>
          <LineIcon name="rotate-left" color={white} />
        </CustomPressable>
        {(Object.keys(shapes) as Shape[]).map((name) => (
          <CustomPressable
            key={name}
            title={name}
            role="radio"
            aria-checked={shape === name}
            buttonStyle={[styles.chip, shape === name && styles.chosen]}
            titleStyle={styles.name}
            onPress={() => setShape(shape === name ? undefined : name)}
          />
        ))}
      </View>
    </ToolLayout>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  chip: { flex: 1, height: 48, borderRadius: 24, backgroundColor: white20 },
  chosen: { backgroundColor: accentDefault },
  name: { ...textStyles.semiBold14, color: white },
})
