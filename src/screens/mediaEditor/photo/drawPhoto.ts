import type { Size } from '@/components/crop/geometry'
import {
  FilterMode,
  MipmapMode,
  PaintStyle,
  type SkCanvas,
  type SkImage,
  Skia,
  StrokeCap,
  StrokeJoin,
} from '@/platform/media/skia'
import { type ColourMatrix, colourMatrix } from './colours'
import { type Edits, frameOf, heightOf, type PlacedLayer, type Stroke } from './edits'

interface Drawing {
  /** Pixels of the canvas to one of the photo. */
  scale?: number
  /** Stands in for a slow filter. */
  recolour?: (matrix: ColourMatrix) => void
}

/**
 * Draws the edited photo. `image` may be a smaller copy of it: what is seen while editing and what is saved are made by
 * the same lines.
 */
export function drawPhoto(
  canvas: SkCanvas,
  image: SkImage,
  photo: Size,
  edits: Edits,
  { scale = 1, recolour }: Drawing = {},
) {
  const { width, height } = photo
  const frame = frameOf(edits, photo)
  canvas.save()
  canvas.scale(scale, scale)
  canvas.clipRect(Skia.XYWHRect(0, 0, frame.width, frame.height), 1, false)
  canvas.translate(-frame.x, -frame.y)
  const turns = edits.turns % 4
  if (turns === 1) canvas.translate(0, width)
  if (turns === 2) canvas.translate(width, height)
  if (turns === 3) canvas.translate(height, 0)
  canvas.rotate(-90 * turns, 0, 0)

  const paint = Skia.Paint()
  const matrix = colourMatrix(edits)
  if (matrix && !recolour) paint.setColorFilter(Skia.ColorFilter.MakeMatrix([...matrix]))
  drawImage(canvas, image, { x: 0, y: 0, width, height, scale }, paint)
  if (matrix) recolour?.(matrix)

  for (const layer of edits.layers) {
    if (layer.kind === 'stroke') drawStroke(canvas, layer)
    else drawPlaced(canvas, layer, scale)
  }
  canvas.restore()
}

function drawStroke(canvas: SkCanvas, { points, color, width }: Stroke) {
  const [first, ...rest] = points
  if (!first) return
  const paint = Skia.Paint()
  paint.setAntiAlias(true)
  paint.setColor(Skia.Color(color))
  paint.setStyle(PaintStyle.Stroke)
  paint.setStrokeWidth(width)
  paint.setStrokeCap(StrokeCap.Round)
  paint.setStrokeJoin(StrokeJoin.Round)
  const line = Skia.PathBuilder.Make().moveTo(first.x, first.y)
  // Through the middles between the points the line has no corners.
  rest.forEach((point, i) => {
    const next = rest[i + 1] ?? point
    line.quadTo(point.x, point.y, (point.x + next.x) / 2, (point.y + next.y) / 2)
  })
  if (!rest.length) line.lineTo(first.x + 0.01, first.y)
  canvas.drawPath(line.build(), paint)
}

function drawPlaced(canvas: SkCanvas, layer: PlacedLayer, scale: number) {
  const { x, y, width, angle, picture } = layer
  const height = heightOf(layer)
  canvas.save()
  canvas.translate(x, y)
  canvas.rotate((angle * 180) / Math.PI, 0, 0)
  drawImage(canvas, picture, { x: -width / 2, y: -height / 2, width, height, scale }, Skia.Paint())
  canvas.restore()
}

interface Place extends Size {
  x: number
  y: number
  scale: number
}

function drawImage(canvas: SkCanvas, image: SkImage, at: Place, paint: ReturnType<typeof Skia.Paint>) {
  const whole = Skia.XYWHRect(0, 0, image.width(), image.height())
  const place = Skia.XYWHRect(at.x, at.y, at.width, at.height)
  // A smaller copy is made only for what shrinks, which takes long with a large photo.
  const grown = (at.width * at.scale) / image.width()
  const copies = grown < 0.7 ? MipmapMode.Linear : MipmapMode.None
  canvas.drawImageRectOptions(image, whole, place, FilterMode.Linear, copies, paint)
}
