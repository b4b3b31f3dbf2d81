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
import { colourMatrix } from './colours'
import { type Edits, frameOf, heightOf, type PlacedLayer, type Stroke } from './edits'

/**
 * Draws the edited photo, a pixel of the photo to each unit of the canvas. `image` may be a smaller copy of the photo:
 * what is seen while editing and what is saved are made by the same lines.
 */
export function drawPhoto(canvas: SkCanvas, image: SkImage, photo: Size, edits: Edits) {
  const { width, height } = photo
  const frame = frameOf(edits, photo)
  canvas.save()
  canvas.clipRect(Skia.XYWHRect(0, 0, frame.width, frame.height), 1, false)
  canvas.translate(-frame.x, -frame.y)
  const turns = edits.turns % 4
  if (turns === 1) canvas.translate(0, width)
  if (turns === 2) canvas.translate(width, height)
  if (turns === 3) canvas.translate(height, 0)
  canvas.rotate(-90 * turns, 0, 0)

  const paint = Skia.Paint()
  const matrix = colourMatrix(edits)
  if (matrix) paint.setColorFilter(Skia.ColorFilter.MakeMatrix([...matrix]))
  drawImage(canvas, image, { x: 0, y: 0, width, height }, paint)

  for (const layer of edits.layers) {
    if (layer.kind === 'stroke') drawStroke(canvas, layer)
    else drawPlaced(canvas, layer)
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

function drawPlaced(canvas: SkCanvas, layer: PlacedLayer) {
  const { x, y, width, angle, picture } = layer
  const height = heightOf(layer)
  canvas.save()
  canvas.translate(x, y)
  canvas.rotate((angle * 180) / Math.PI, 0, 0)
  drawImage(canvas, picture, { x: -width / 2, y: -height / 2, width, height }, Skia.Paint())
  canvas.restore()
}

type Paint = ReturnType<typeof Skia.Paint>

function drawImage(canvas: SkCanvas, image: SkImage, at: Size & { x: number; y: number }, paint: Paint) {
  const whole = Skia.XYWHRect(0, 0, image.width(), image.height())
  const place = Skia.XYWHRect(at.x, at.y, at.width, at.height)
  // The photo that is saved keeps each of its pixels. To look for finer ones takes as long as all the rest.
  const isSameSize = image.width() === at.width && image.height() === at.height
  const [filter, mipmap] = isSameSize ? [FilterMode.Nearest, MipmapMode.None] : [FilterMode.Linear, MipmapMode.Linear]
  canvas.drawImageRectOptions(image, whole, place, filter, mipmap, paint)
}
