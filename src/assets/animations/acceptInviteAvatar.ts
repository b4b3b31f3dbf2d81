import { white } from '../palette'
import { animation, ellipse, group, keys, linear, slowOut } from './lottie'

/** A dot of light: brighter towards its middle. */
const glow = (place: Parameters<typeof group>[0]) =>
  group(
    place,
    ellipse(26, { fill: white, opacity: 0.14 }),
    ellipse(19, { fill: white, opacity: 0.2 }),
    ellipse(12, { fill: white, opacity: 0.4 }),
    ellipse(6.5, { fill: white }),
  )

/** Around the middle of the canvas, where the avatar is. */
function dot(index: number) {
  const start = (index * 57) % 92
  const angle = index * 1.9
  const [x, y] = [750 + Math.cos(angle) * (450 + (index % 4) * 60), 400 + Math.sin(angle) * (290 + (index % 3) * 40)]
  return glow({
    at: keys([start, [x, y]], [start + 59, [x + Math.cos(angle) * 46, y - 40], linear]),
    scale: keys([start, 0], [start + 8, 1.3, slowOut], [start + 59, 0.3, linear]),
    opacity: keys([start, 0], [start + 6, 1], [start + 40, 1], [start + 59, 0]),
  })
}

/** Lights twinkle around an avatar. */
export const AcceptInviteAvatarAnimation = animation(
  { width: 1500, height: 800, frames: 151 },
  ...Array.from({ length: 20 }, (_, index) => dot(index)),
)
