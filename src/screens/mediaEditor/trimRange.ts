/** Seconds of a video. */
export interface TrimRange {
  start: number
  end: number
}

export type Grip = 'start' | 'end' | 'both'

/** The range after one of its ends, or the whole of it, was dragged by some seconds. */
export function dragRange({ start, end }: TrimRange, grip: Grip, by: number, duration: number, longest: number) {
  'worklet'
  const between = (least: number, value: number, most: number) => Math.max(least, Math.min(value, most))
  const shortest = Math.min(1, duration)
  if (grip === 'start') return { start: between(Math.max(0, end - longest), start + by, end - shortest), end }
  if (grip === 'end') return { start, end: between(start + shortest, end + by, Math.min(duration, start + longest)) }
  const shift = between(-start, by, duration - end)
  return { start: start + shift, end: end + shift }
}
