/*
 * Holds two kinds of waiting signs: three hopping dots in several colourings, and a panda inside a
 * turning ring. In the ring, the arc grows from 15 to 60 percent and shrinks back during two full
 * turns, while the panda blinks with its eyes to the right. Every motion ends with the values it
 * began with, so the drawings can repeat without a jump.
 */
import { lilac, white } from '../../palette'
import { pandaHead } from '../characters/panda'
import { animation, ellipse, keys, linear } from '../lottie'

/** Three dots hop, one after the other. */
function hoppingDots(left: string, middle: string, right: string) {
  // Each dot rises 68 within 10 frames, then falls until its own end: the middle one is up at 15
  // and down at 24.
  const dot = (fill: string, x: number, start: number, end: number) =>
    ellipse(38.5, { fill }, { at: keys([start, [x, 257]], [start + 10, [x, 189]], [end, [x, 257]]) })

  // All dots are down from frame 30 on, so a third of the round is a rest.
  return animation(
    { width: 745, height: 514, frames: 45, rate: 29.97 },
    dot(left, 229.5, 0, 20),
    dot(middle, 372.5, 5, 24),
    dot(right, 515.5, 10, 30),
  )
}

export const PreloaderGrayAnimation = hoppingDots('#D9D9D9', '#B1B1B1', '#E8E8E8')
export const PreloaderBlackAndWhiteAnimation = hoppingDots('#C6C6C6', '#FFFFFF', '#E8E8E8')
export const PreloaderWhiteAnimation = hoppingDots(white, white, white)

/** The panda looks around while a ring turns about it. */
export const PreloaderDefaultAnimation = animation(
  { width: 160, height: 160, frames: 60 },
  ellipse(70, { stroke: white, width: 13 }, { at: [80, 80] }),
  ellipse(
    70,
    { stroke: lilac, width: 8, drawn: [0, keys([0, 0.15], [30, 0.6], [60, 0.15])] },
    { at: [80, 80], rotate: keys([0, 0], [60, 720, linear]) },
  ),
  pandaHead(
    { at: [80, 84], scale: 0.94, rotate: keys([0, -5], [30, 5], [60, -5]) },
    {
      look: keys([0, [-2.5, 0]], [12, [-2.5, 0]], [22, [2.5, 0]], [42, [2.5, 0]], [52, [-2.5, 0]]),
      lids: keys([28, 1], [31, [1, 0.1]], [34, 1]),
    },
  ),
)
