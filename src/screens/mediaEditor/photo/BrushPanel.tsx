/*
 * Turns touches on the photo into strokes and lets people set the brush. A touch adds a stroke as
 * the last layer of the edits, and the moves that follow add their points to it. Colour and
 * thickness are state of the hook, apart from the edits: changing them opens no step to undo and
 * leaves finished strokes as they are.
 */
import { useState } from 'react'
import { alertDefault } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { randomId } from '@/platform/randomId'
import { frameOf, type Point } from './edits'
import { Palette } from './Palette'
import { Slider } from './Slider'
import type { OpenPhoto } from './savePhoto'
import type { EditsInHand } from './useEdits'

/** Draws where the finger goes. */
export function useBrush({ size }: OpenPhoto, { edits, begin, change }: EditsInHand) {
  const [color, setColor] = useState<string>(alertDefault)
  const [thickness, setThickness] = useState(0.3)

  return {
    color,
    setColor,
    thickness,
    setThickness,
    begin(from: Point) {
      const { width, height } = frameOf(edits, size)
      const stroke = {
        kind: 'stroke' as const,
        id: randomId(),
        color,
        width: (0.004 + 0.06 * thickness) * Math.min(width, height),
        points: [from],
      }
      // This is the `begin` of the edits, not the method around it. It opens the step that the
      // stroke and its later points share.
      begin()
      change((edits) => ({ ...edits, layers: [...edits.layers, stroke] }))
    },
    move(to: Point) {
      change((edits) => {
        const stroke = edits.layers.at(-1)
        // Moves extend the last layer, so without a stroke there the edits come back as the same
        // object.
        if (stroke?.kind !== 'stroke') return edits
        return { ...edits, layers: edits.layers.with(-1, { ...stroke, points: [...stroke.points, to] }) }
      })
    },
  }
}

/** The colour of the brush and how broad it is. */
export function BrushPanel({ brush }: { brush: ReturnType<typeof useBrush> }) {
  const { t } = useTranslation()
  return (
    <>
      <Slider
        label={t('photoEditor.thickness')}
        value={brush.thickness}
        min={0}
        onBegin={() => {}}
        onChange={brush.setThickness}
      />
      <Palette chosen={brush.color} onChoose={brush.setColor} />
    </>
  )
}
