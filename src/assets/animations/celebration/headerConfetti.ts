/*
 * Lets 28 pieces fly up from below the canvas and sink again, while six ribbons are drawn and
 * wiped away. Pieces and ribbons each derive their keyframes from a start frame, and the latest of
 * them, at 88 and 86, end before frame 90.
 */
import { heart, star } from '../../outlines'
import { amber, lilac, rose, sky } from '../../palette'
import { animation, ellipse, group, keys, linear, path, rectangle, slowIn, slowOut } from '../lottie'
import { scattered } from '../scattered'

/** The five pieces, at their sizes on the canvas. */
const pieces = [
  () => rectangle([34, 18], 5, { fill: lilac }),
  () => ellipse(13, { fill: amber }),
  () => path(star, { fill: amber }, { scale: 0.6 }),
  () => path(heart, { fill: rose }, { scale: 0.55 }),
  () => path('M-16 10C-10 -14 10 -14 16 10', { stroke: sky, width: 9 }),
]

/** Flies up from the lower edge, turns over and sinks. */
function piece(index: number) {
  // Spreads the starts from 0 for the first piece to 22 for the last, index 27.
  const start = Math.round((index * 22) / 27)
  const x = 300 + ((index + scattered(index, 1)) / 28) * 1320
  const top = 130 + scattered(index, 2) * 520
  // Applied in both directions: with a drift of 50, a piece bound for 600 leaves at 550 and sinks
  // to 650.
  const drift = scattered(index, 3) * 240 - 120
  return group(
    {
      at: keys(
        [start, [x - drift, 1120]],
        [start + 24, [x, top], slowOut],
        [start + 66, [x + drift, top + 420], slowIn],
      ),
      rotate: keys([start, 0], [start + 66, index % 2 ? 420 : -360, linear]),
      scale: keys(
        [start, [1.5, 1.5]],
        [start + 16, [1.5, 0.4]],
        [start + 32, [1.5, 1.5]],
        [start + 48, [1.5, 0.5]],
        [start + 66, [1.5, 1.5]],
      ),
      opacity: keys([start, 0], [start + 3, 1], [start + 52, 1], [start + 66, 0]),
    },
    (pieces[index % pieces.length] ?? pieces[0])?.() ?? {},
  )
}

/**
 * The second entry of `drawn` is the front of the line and the first its tail. The tail sets off
 * at 20, before the front arrives at 26, and catches up at 40, when nothing is left.
 */
const ribbon = (start: number, x: number, y: number, stroke: string, turn: number) =>
  path(
    'M0 0C40 -60 70 40 110 -20C140 -64 170 20 210 -30',
    {
      stroke,
      width: 12,
      drawn: [keys([start + 20, 0], [start + 40, 1]), keys([start, 0], [start + 26, 1, slowOut])],
    },
    { at: [x, y], rotate: turn },
  )

/** Confetti rain over the head of a screen. */
export const HeaderConfettiAnimation = animation(
  { width: 1920, height: 1080, frames: 90 },
  ribbon(4, 180, 420, lilac, -20),
  ribbon(12, 1480, 360, rose, 14),
  ribbon(20, 820, 260, amber, -6),
  ribbon(30, 420, 700, sky, 24),
  ribbon(36, 1240, 640, lilac, -30),
  ribbon(46, 1640, 760, amber, 8),
  ...Array.from({ length: 28 }, (_, index) => piece(index)),
)
