/** Seconds of a video. */
export interface TrimRange {
  start: number
  end: number
}

export type Grip = 'start' | 'end' | 'both'

/**
 * The range after one of its ends, or the whole of it, was dragged by some seconds. An end that is dragged further than the
 * longest range takes the other one along.
 */
export function dragRange({ start, end }: TrimRange, grip: Grip, by: number, duration: number, longest: number) {
  'worklet'
  const between = (least: number, value: number, most: number) => Math.max(least, Math.min(value, most))
  const shortest = Math.min(1, duration)
  if (grip === 'start') {
    const dragged = between(0, start + by, end - shortest)
    return { start: dragged, end: Math.min(end, dragged + longest) }
  }
  if (grip === 'end') {
    const dragged = between(start + shortest, end + by, duration)
    return { start: Math.max(start, dragged - longest), end: dragged }
  }
  const shift = between(-start, by, duration - end)
  return { start: start + shift, end: end + shift }
}
