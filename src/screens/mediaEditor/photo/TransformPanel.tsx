/*
 * Shows the photo under a movable frame and offers the controls that place it: zoom, quarter turns
 * and fixed shapes. Colours and layers are drawn into the picture that the frame receives, while
 * turns, part and shape go to `CropArea` as values. The buttons write to the same edits that the
 * stage reads, so a press comes back to the stage as new props.
 */
import { type Ref, useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { LineIcon } from '@/components/icons/LineIcon'
import { accentDefault, textStyles, white, white20 } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { ImageFormat, Skia } from '@/platform/media/skia'
import { CropArea, type CropAreaRef } from '../CropArea'
import { ZoomBar } from '../ZoomBar'
import { drawPhoto } from './drawPhoto'
import { type Edits, isEdited, type Shape, shapes, unedited } from './edits'
import type { OpenPhoto } from './savePhoto'
import type { EditsInHand } from './useEdits'

interface TransformStageProps {
  ref: Ref<CropAreaRef>
  source: string
  photo: OpenPhoto
  edits: Edits
  zoom: SharedValue<number>
  stepsBack: number
}

/** The whole photo under a frame, with what lies on it. */
export function TransformStage({ source, photo, edits, ...crop }: TransformStageProps) {
  const { turns, part, shape, adjustments, filter, layers } = edits
  // Only colours and layers count here, so turning or choosing a shape does not draw and encode
  // the picture again. Starting from `unedited` keeps the whole photo upright, since `CropArea`
  // gets the turns and the part itself. With nothing to draw, the source is used as it is.
  const whole = useMemo(() => {
    const edits = { ...unedited, adjustments, filter, layers }
    return isEdited(edits) ? drawnWhole(photo, edits) : source
  }, [source, photo, adjustments, filter, layers])
  return <CropArea {...crop} source={whole} turns={turns} aspect={shape && shapes[shape]} start={part} />
}

/**
 * Layers are placed in pixels of the opened photo, hence the scale: with a photo 4000 wide and a
 * preview of 1600 it is 0.4, and a sticker at 1000 lands at 400. The snapshot must be encoded
 * before it is disposed of. `preview` belongs to the open photo and stays.
 */
function drawnWhole({ preview, size }: OpenPhoto, edits: Edits) {
  const surface = Skia.Surface.Make(preview.width(), preview.height())
  if (!surface) throw new Error('No room for the preview')
  drawPhoto(surface.getCanvas(), preview, size, edits, { scale: preview.width() / size.width })
  const picture = surface.makeImageSnapshot()
  const address = `data:image/jpeg;base64,${picture.encodeToBase64(ImageFormat.JPEG, 85)}`
  picture.dispose()
  surface.dispose()
  return address
}

interface TransformPanelProps {
  hand: EditsInHand
  zoom: SharedValue<number>
  /** Makes a step of how the photo was placed. */
  settle: () => void
}

/** Turns the photo and chooses the shape of what stays. */
export function TransformPanel({ hand, zoom, settle }: TransformPanelProps) {
  const { t } = useTranslation()
  const { shape } = hand.edits
  // The order matters: `settle` makes the placing a step of its own, `begin` remembers the result,
  // and only then does the new change come, so that undo takes back one at a time.
  const change = (how: (edits: Edits) => Partial<Edits>) => {
    settle()
    hand.begin()
    hand.change((edits) => ({ ...edits, ...how(edits) }))
  }
  // A turn resets the part, because its shares were measured on sides that now change places.
  // `turns` just counts on, as readers take it modulo 4. Pressing the chosen shape again clears
  // it.
  return (
    <>
      <ZoomBar zoom={zoom} />
      <View style={styles.row}>
        <CustomPressable
          aria-label={t('photoEditor.rotate')}
          buttonStyle={styles.chip}
          onPress={() => change(({ turns }) => ({ turns: turns + 1, part: unedited.part }))}
        >
          <LineIcon name="rotate-left" color={white} />
        </CustomPressable>
        <View role="radiogroup" aria-label={t('photoEditor.transform')} style={styles.shapes}>
          {(Object.keys(shapes) as Shape[]).map((name) => (
            <CustomPressable
              key={name}
              title={name}
              role="radio"
              aria-checked={shape === name}
              buttonStyle={[styles.chip, shape === name && styles.chosen]}
              titleStyle={styles.name}
              onPress={() => change(() => ({ shape: shape === name ? undefined : name }))}
            />
          ))}
        </View>
      </View>
    </>
  )
}

/**
 * Four shapes get four shares of the row and the turning button one, so all chips are nearly
 * equally wide.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  shapes: { flex: Object.keys(shapes).length, flexDirection: 'row', gap: 10 },
  chip: { flex: 1, height: 48, borderRadius: 24, backgroundColor: white20 },
  chosen: { backgroundColor: accentDefault },
  name: { ...textStyles.semiBold14, color: white },
})
