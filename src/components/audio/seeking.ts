/** Which part of a recording lies under a touch, from 0 to 1. The whole box stands for `scale`, which can be longer. */
export function touchedFraction(x: number, width: number, scale: number, duration: number) {
  'worklet'
  return duration > 0 && width > 0 ? Math.min(Math.max(((x / width) * scale) / duration, 0), 1) : 0
}
