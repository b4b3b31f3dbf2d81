import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { TextInput } from '@/components/TextInput'
import { DeviceMetrics, ELEMENTS_DIMENSIONS, textStyles, white, white20, white45 } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { pictureOfText, textSize } from '@/platform/media/textPicture'
import { randomId } from '@/platform/randomId'
import { type Edits, frameOf, middleOf, type PlacedLayer, upright, type Writing } from './edits'
import { Palette } from './Palette'
import type { OpenPhoto } from './savePhoto'
import type { EditsInHand } from './useEdits'

interface TextPanelProps {
  photo: OpenPhoto
  hand: EditsInHand
  /** What is in hand on the photo. */
  layer?: PlacedLayer
  select: (id?: string) => void
}

/** Writes on the photo: letter by letter it can be seen there. */
export function TextPanel({ photo, hand, layer, select }: TextPanelProps) {
  const { t } = useTranslation()
  const [color, setColor] = useState<string>(white)
  const writing = layer?.kind === 'text' ? layer : undefined

  const write = (text: string) => {
    if (!writing) {
      if (!text.trim()) return
      const added = newWriting(text, color, photo, hand.edits)
      hand.begin()
      hand.change((edits) => ({ ...edits, layers: [...edits.layers, added] }))
      return select(added.id)
    }
    if (text.trim()) return rewrite(writing, { text })
    hand.change((edits) => ({ ...edits, layers: edits.layers.filter(({ id }) => id !== writing.id) }))
    select()
  }

  /** The letters stay as large as they are, as long as the photo is wide enough for them. */
  const rewrite = (before: Writing, how: Partial<Pick<Writing, 'text' | 'color'>>) => {
    const { text, color } = { ...before, ...how }
    const picture = pictureOfText(text, color)
    const widest = Math.max(before.width, widestOn(photo, hand.edits))
    const width = Math.min((before.width * picture.width()) / before.picture.width(), widest)
    const after: Writing = { ...before, text, color, picture, width }
    hand.change((edits) => ({ ...edits, layers: edits.layers.map((each) => (each.id === before.id ? after : each)) }))
  }

  return (
    <>
      <TextInput
        aria-label={t('photoEditor.write')}
        placeholder={t('photoEditor.write')}
        placeholderTextColor={white45}
        maxLength={200}
        value={writing?.text ?? ''}
        style={styles.field}
        onChangeText={write}
      />
      <Palette
        chosen={writing?.color ?? color}
        onChoose={(color) => {
          setColor(color)
          if (!writing) return
          hand.begin()
          rewrite(writing, { color })
        }}
      />
    </>
  )
}

const { window } = DeviceMetrics
/** Width by height of the room for a photo in a viewer. There an upright one is as high as the room, and cut at its sides. */
const viewed = window.width / (window.height - 2 * ELEMENTS_DIMENSIONS.headerHeight)

/** Whoever writes a lot sees all of it, also in the viewer, and its handle, too. */
function widestOn({ size }: Pick<OpenPhoto, 'size'>, edits: Edits) {
  const { width, height } = frameOf(edits, size)
  return 0.92 * (height >= width ? Math.min(width, viewed * height) : width)
}

function newWriting(text: string, color: string, { size }: OpenPhoto, edits: Edits): Writing {
  const picture = pictureOfText(text, color)
  const { width, height } = frameOf(edits, size)
  return {
    kind: 'text',
    id: randomId(),
    text,
    color,
    picture,
    width: Math.min((picture.width() / textSize) * 0.1 * Math.min(width, height), widestOn({ size }, edits)),
    angle: upright(edits),
    ...middleOf(edits, size),
  }
}

const styles = StyleSheet.create({
  field: {
    height: 48,
    paddingHorizontal: 20,
    borderRadius: 24,
    ...textStyles.medium16,
    color: white,
    backgroundColor: white20,
    outlineWidth: 0,
  },
})
