/*
 * Computes the sound of notes, value by value, without any recordings. Each instrument adds to
 * what the array already holds, so notes can overlap and be played in any order. Starts and
 * lengths in seconds become positions through the one shared rate. A note that reaches beyond the
 * end of the recording is cut, and one that starts after it adds nothing.
 */
import { randomOf } from '../../drawing/random.ts'

/**
 * Values per second. The array must be played at this rate, or both pitch and speed change.
 */
export const rate = 44_100

/** What plays a note: it adds its sound to the recording. */
export type Instrument = (sound: Float32Array, start: number, pitch: number, seconds: number, loudness: number) => void

/** Adds tones that fade, each with its pitch as a multiple, its loudness and how fast it goes. */
const struck =
  (tones: readonly [multiple: number, loudness: number, fading: number][], attack: number): Instrument =>
  (sound, start, pitch, seconds, loudness) => {
    const first = Math.round(start * rate)
    for (const [multiple, strength, fading] of tones) {
      const turn = (2 * Math.PI * pitch * multiple) / rate
      // Leaves out tones above about 18,250 Hz. Beyond half the rate they would come back as
      // wrong, lower ones. The bells' 9.2 at a pitch of 2000 gives 18,400 and is skipped.
      if (turn > 2.6) continue
      // After 6 / fading seconds a tone is down to e^-6, about 0.25%, so computing further is
      // wasted. The 1.6 is the time of the damping below and must change with it.
      const length = Math.min(sound.length - first, Math.round(rate * Math.min(seconds + 1.6, 6 / fading)))
      const keep = Math.exp(-fading / rate)
      // Each value of a sine follows from the two before it.
      const step = 2 * Math.cos(turn)
      // The sine one step before zero, and at zero. The loop adds `before` after moving on, so the
      // first value is 0 and there is no click.
      let [before, now, level] = [-Math.sin(turn), 0, strength * loudness]
      for (let i = 0; i < length; i++) {
        const next = step * now - before
        before = now
        now = next
        const rise = i < attack * rate ? i / (attack * rate) : 1
        const damped = i > seconds * rate ? Math.max(0, 1 - (i - seconds * rate) / (1.6 * rate)) : 1
        sound[first + i] = (sound[first + i] as number) + before * level * rise * damped
        level *= keep
      }
    }
  }

export const musicBox = struck(
  [
    [1, 0.5, 2.2],
    [2, 0.12, 3.4],
    [2.76, 0.13, 6],
    [5.4, 0.05, 12],
  ],
  0.002,
)
export const piano = struck(
  [
    [1, 0.5, 1.3],
    [2, 0.2, 1.9],
    [3, 0.09, 2.6],
    [4, 0.04, 3.6],
    [5, 0.015, 5],
  ],
  0.008,
)
export const bells = struck(
  [
    [1, 0.42, 3.2],
    [3, 0.1, 6],
    [4.1, 0.07, 9],
    [9.2, 0.03, 18],
  ],
  0.001,
)
/**
 * Its lowest tone fades at 4, so even a longer note ends after 1.5 seconds.
 */
export const tuba = struck(
  [
    [1, 0.5, 4],
    [2, 0.26, 5],
    [3, 0.12, 6],
  ],
  0.02,
)

/** Bowed softly: it swells, and several play together. */
export const strings: Instrument = (sound, start, pitch, seconds, loudness) => {
  const first = Math.round(start * rate)
  const length = Math.min(sound.length - first, Math.round((seconds + 0.9) * rate))
  // Two voices slightly out of tune: at 440 Hz they lie near 439.1 and 440.7, which makes the
  // sound waver. The 0.5 below balances their sum.
  for (const apart of [-0.0021, 0.0017]) {
    for (const [multiple, strength] of [
      [1, 0.5],
      [2, 0.17],
      [3, 0.08],
      [4, 0.03],
    ] as const) {
      const turn = (2 * Math.PI * pitch * multiple * (1 + apart)) / rate
      const step = 2 * Math.cos(turn)
      let [before, now] = [-Math.sin(turn), 0]
      for (let i = 0; i < length; i++) {
        const next = step * now - before
        before = now
        now = next
        const time = i / rate
        // Swells for 0.7 seconds, and fades for 0.9 once the note's own time is over.
        const swell = Math.min(1, time / 0.7) * Math.min(1, Math.max(0, (seconds + 0.9 - time) / 0.9))
        sound[first + i] = (sound[first + i] as number) + before * strength * loudness * swell * 0.5
      }
    }
  }
}

/** Somebody whistles. */
export const whistle: Instrument = (sound, start, pitch, seconds, loudness) => {
  const first = Math.round(start * rate)
  const length = Math.min(sound.length - first, Math.round((seconds + 0.05) * rate))
  let turn = 0
  for (let i = 0; i < length; i++) {
    const time = i / rate
    const vibrato = 1 + 0.006 * Math.sin(time * 34) * Math.min(1, time * 4)
    // The angle is summed up because the pitch keeps changing; working it out from the time alone
    // would make it jump. The note starts 4% too low and slides up within about a tenth of a
    // second.
    turn += (2 * Math.PI * pitch * vibrato * (1 - 0.04 * Math.exp(-time * 40))) / rate
    const swell = Math.min(1, time / 0.04) * Math.min(1, Math.max(0, (seconds + 0.05 - time) / 0.07))
    sound[first + i] =
      (sound[first + i] as number) + (Math.sin(turn) + 0.06 * Math.sin(2 * turn)) * loudness * swell * 0.24
  }
}

/** A string that is plucked: a burst of noise that runs round and becomes softer each time. */
export const ukulele: Instrument = (sound, start, pitch, seconds, loudness) => {
  const first = Math.round(start * rate)
  const length = Math.min(sound.length - first, Math.round((seconds + 0.5) * rate))
  const random = randomOf(String(pitch))
  // One round is one wave. At 440 Hz that is 100 values, so the pitch is met only nearly.
  const size = Math.round(rate / pitch)
  const string = Float32Array.from({ length: size }, () => random() * 2 - 1)
  for (let round = 0; round < 3; round++)
    for (let i = 1; i < size; i++) string[i] = ((string[i] as number) + (string[i - 1] as number)) / 2
  for (let i = 0; i < length; i++) {
    const at = i % size
    const value = string[at] as number
    // The mean of two neighbours takes away the fast swings first. Slightly less than a half each
    // lets the slow ones die away too.
    string[at] = (value + (string[(at + 1) % size] as number)) * 0.4975
    const damped = i > seconds * rate ? Math.max(0, 1 - (i - seconds * rate) / (0.5 * rate)) : 1
    sound[first + i] = (sound[first + i] as number) + value * loudness * damped * 0.9
  }
}

/** A small drum, or with a high pitch a shaker. */
export const drum: Instrument = (sound, start, pitch, seconds, loudness) => {
  const first = Math.round(start * rate)
  const length = Math.min(sound.length - first, Math.round(seconds * rate))
  const random = randomOf(`${start}`)
  let last = 0
  for (let i = 0; i < length; i++) {
    const time = i / rate
    const noise = random() * 2 - 1
    // With 1, `last` equals the noise and the shaker keeps its hiss; with 0.25 only the duller
    // part remains for the drum.
    last += (noise - last) * (pitch > 1000 ? 1 : 0.25)
    // `time * (1 - time)` lets the drum's pitch sink, to 80% after 0.1 seconds.
    const rattle = pitch > 1000 ? noise - last * 0.5 : last + Math.sin(2 * Math.PI * pitch * time * (1 - time)) * 0.8
    sound[first + i] = (sound[first + i] as number) + rattle * Math.exp(-time * (pitch > 1000 ? 60 : 22)) * loudness
  }
}
