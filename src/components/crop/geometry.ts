export interface Size {
  width: number
  height: number
}

/** The size at which a picture just covers a circle of this radius. */
export function getImageStyles({ width, height }: Size, radius: number): Size {
  const aspect = width / height
  return aspect >= 1
    ? { width: 2 * radius * aspect, height: 2 * radius }
    : { width: 2 * radius, height: (2 * radius) / aspect }
}

/** How much a drawn picture can grow until its pixels show. */
export const getMaxImageScale = (layout: Size, dimensions: Size) =>
  Math.max(dimensions.height, dimensions.width) / Math.min(layout.width, layout.height)

interface Placed {
  /** The picture as it is drawn without zoom. */
  layout: Size
  /** What of it is looked at: a still frame, at whose middle an unmoved picture has its own. */
  frame: Size
  /** How far the picture was moved. */
  position: { x: number; y: number }
  scale: number
}

/** The part of a picture that lies in the frame, in shares of the picture, and never beyond its edges. */
export function crop({ layout, frame, position, scale }: Placed) {
  const stretch = (length: number, framed: number, moved: number) => {
    const share = framed / (length * scale)
    const start = (1 - share) / 2 - moved / (length * scale)
    return [Math.max(0, Math.min(1 - share, start)), share] as const
  }
  const [x, width] = stretch(layout.width, frame.width, position.x)
  const [y, height] = stretch(layout.height, frame.height, position.y)
  return { x, y, width, height }
}
