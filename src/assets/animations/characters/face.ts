import { blush, ink, white } from '../../palette'
import { ellipse, group, type Moving, type Point, path, type Transform } from '../lottie'

/** How everybody is outlined. */
export const line = { stroke: ink, width: 2.8 }

/** Draws something at the left and at the right. */
export const both = (draw: (side: 1 | -1) => object) => [draw(-1), draw(1)]

interface Eyes {
  /** From the middle of the face to each eye. */
  reach: number
  look?: Moving<Point>
  /** The eyes blink as they get flat. */
  lids?: Transform['scale']
  closed?: 'laughing' | 'asleep'
}

const lids = {
  laughing: 'M-6 2.5C-4.5 -4 4.5 -4 6 2.5',
  asleep: 'M-6 -1C-4.5 5 4.5 5 6 -1',
}

export const eyes = ({ reach, look = [0, 0], lids: scale, closed }: Eyes) =>
  group(
    {},
    ...both((side) =>
      closed
        ? path(lids[closed], line, { at: [reach * side, 0] })
        : group(
            { at: [reach * side, 0], scale },
            ellipse([5.8, 6.8], { fill: ink }),
            group(
              { at: look },
              ellipse(2.6, { fill: white }, { at: [1.6, -2.4] }),
              ellipse(1.3, { fill: white }, { at: [-1.8, 2.6] }),
            ),
          ),
    ),
  )

export const cheeks = (reach: number, y: number) =>
  group({}, ...both((side) => ellipse([6, 3.8], { fill: blush }, { at: [reach * side, y] })))

export const smile = (place?: Transform) => path('M-5 0C-3.5 5 3.5 5 5 0', line, place)

/** An open mouth. */
export const laugh = (place: Transform = {}) =>
  group(
    place,
    path('M-7 -1C-7 12 7 12 7 -1C3 0.4 -3 0.4 -7 -1Z', { fill: ink, stroke: ink, width: 2 }),
    path('M-4 7C-2 4.4 2 4.4 4 7C2 9.4 -2 9.4 -4 7Z', { fill: blush }),
  )
