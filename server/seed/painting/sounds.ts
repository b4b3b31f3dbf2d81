/*
 * Computes sounds sample by sample and packs them into WAV files. `record` calls `play` once for a
 * fresh generator, then asks it for the loudness at each moment in rising order. That order
 * matters, because noise and raindrops carry their state from one sample to the next and pay no
 * heed to the time they are given.
 */
import { randomOf } from '../../drawing/random.ts'

const rate = 22_050

interface Sound {
  seconds: number
  /** The loudness at a moment, from -1 to 1, made anew for each playing. */
  play(): (time: number) => number
}

/** A note of a music box: struck once, it fades. */
const strike = (age: number, pitch: number) =>
  age < 0 || age > 2.5
    ? 0
    : Math.exp(-age * 3.2) *
      (Math.sin(6.2832 * pitch * age) +
        0.35 * Math.exp(-age * 6) * Math.sin(6.2832 * pitch * 2.76 * age) +
        0.2 * Math.sin(12.566 * pitch * age))

const steps: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11, c: 12 }

/** Notes by their names, each with its length in beats, one after the other. */
function melody(notes: string, beat: number) {
  let time = 0.2
  // A note is taken apart by characters, so its length is a single digit. `G4` gets 523.25 * 2 **
  // (7 / 12), about 784 Hz, and at 0.37 a beat the next note starts 1.48 seconds later. Notes ring
  // on into those that follow, hence the sum and the factor 0.3.
  const struck = notes.split(' ').map(([name = 'C', beats]) => {
    const note = { time, pitch: 523.25 * 2 ** ((steps[name] ?? 0) / 12) }
    time += Number(beats) * beat
    return note
  })
  return (at: number) => struck.reduce((sum, { time, pitch }) => sum + strike(at - time, pitch), 0) * 0.3
}

/** Noise with its sharp edge taken off. */
function rustle(seed: string, softness: number) {
  const random = randomOf(seed)
  let last = 0
  return () => {
    // Moves only a part of the way to each new random value. A lower `softness` sounds duller and
    // also quieter, which the callers make up for with their factors; 1 would leave the noise as
    // it is.
    last += (random() * 2 - 1 - last) * softness
    return last
  }
}

/**
 * `satisfies` checks the entries and still keeps their names, from which `SoundName` is made.
 */
export const sounds = {
  lullaby: {
    seconds: 20,
    play: () => melody('E1 E1 G4 E1 E1 G4 E1 G1 c2 B3 A1 A2 G2 D1 E1 F2 D2 D1 E1 F4 D1 F1 B1 A1 G2 B2 c4', 0.37),
  },
  heartbeat: {
    seconds: 12,
    play() {
      const flow = rustle('flow', 0.08)
      // Multiplying by 1 - age lets the pitch sink during the beat, from 88 Hz to about 53 after
      // 0.2 seconds.
      const thump = (age: number, pitch: number) =>
        age < 0 || age > 0.2 ? 0 : Math.sin(6.2832 * pitch * age * (1 - age)) * Math.exp(-age * 26)
      return (time) => {
        const beat = time % 0.42 // some 143 a minute, as they should be before birth
        // The second thump starts 0.15 seconds after the first and is over at 0.35, before the
        // next beat at 0.42.
        return thump(beat, 88) * 0.9 + thump(beat - 0.15, 68) * 0.6 + flow() * 0.5 * (0.35 + 0.65 * Math.exp(-beat * 7))
      }
    },
  },
  giggle: {
    seconds: 8,
    play() {
      const random = randomOf('giggle')
      const breath = rustle('breath', 0.3)
      const laughs: { time: number; pitch: number; length: number }[] = []
      // The inner loop moves `time` on as well, so the step given here is the pause after a whole
      // bout of laughs. Within a bout each laugh is lower than the one before: from 500 Hz they go
      // 570, 547.5, 525.
      for (let time = 0.3; time < 7.4; time += random.between(0.35, 0.7)) {
        const pitch = random.between(430, 610)
        const count = Math.round(random.between(3, 7))
        for (let i = 0; i < count && time < 7.6; i++) {
          laughs.push({ time, pitch: pitch * (1.14 - i * 0.045), length: random.between(0.09, 0.13) })
          time += random.between(0.13, 0.18)
        }
      }
      return (time) =>
        laughs.reduce((sum, laugh) => {
          const age = time - laugh.time
          // Keeps `part` between 0 and 1, where the sine below is not negative; a negative one to
          // the power of 0.7 would be NaN.
          if (age < 0 || age > laugh.length) return sum
          const part = age / laugh.length
          // The voice rises a little and falls again.
          const bend = (0.09 * laugh.length * (1 - Math.cos(Math.PI * part))) / Math.PI
          // `bend` is the rise in pitch summed up over time, so the wave runs on without a jump
          // while the pitch climbs by up to 9 % in the middle of the laugh.
          const turn = 6.2832 * laugh.pitch * (age + bend)
          const voice =
            Math.sin(turn) + 0.55 * Math.sin(2 * turn) + 0.3 * Math.sin(3 * turn) + 0.12 * Math.sin(5 * turn)
          return sum + Math.sin(Math.PI * part) ** 0.7 * (voice * 0.26 + breath() * 0.1)
        }, 0)
    },
  },
  purring: {
    seconds: 15,
    play() {
      const throat = rustle('throat', 0.16)
      return (time) => {
        const breath = 0.55 + 0.45 * Math.sin((time * 6.2832) / 2.6)
        // Lets the noise through in 25 short pulses a second, and `breath` swells them between 0.1
        // and 1 every 2.6 seconds.
        return throat() * 2.4 * Math.max(0, Math.sin(6.2832 * 25 * time)) ** 2 * breath
      }
    },
  },
  'tent-rain': {
    seconds: 14,
    play() {
      const random = randomOf('drops')
      const rain = rustle('rain', 0.45)
      let drop = 0
      return () => {
        // Chance and decay count per sample, so they depend on `rate`: about 35 drops a second,
        // each halved after some 99 samples, or 4.5 milliseconds.
        if (random() < 0.0016) drop = random.between(0.2, 0.8)
        drop *= 0.993
        return rain() * 0.2 + drop * (random() * 2 - 1) * 0.6
      }
    },
  },
  'pot-drums': {
    seconds: 9,
    play() {
      const random = randomOf('pots')
      // One hit every quarter of a second, up to 0.07 early or late. All are fixed before the
      // first sample, so each keeps its pitch while it rings.
      const hits = Array.from({ length: 34 }, (_, i) => ({
        time: 0.2 + i * 0.25 + random.between(-0.07, 0.07),
        pitch: random.pick([210, 340, 520, 780]),
      }))
      return (time) =>
        hits.reduce((sum, hit) => {
          const age = time - hit.time
          return age < 0 || age > 0.5
            ? sum
            : sum +
                Math.exp(-age * 13) *
                  (Math.sin(6.2832 * hit.pitch * age) +
                    0.6 * Math.sin(6.2832 * hit.pitch * 1.59 * age) +
                    0.4 * Math.sin(6.2832 * hit.pitch * 2.87 * age)) *
                  0.24
        }, 0)
    },
  },
} satisfies Record<string, Sound>

export type SoundName = keyof typeof sounds

/** The sound as an uncompressed file, for as long as asked. */
export function record(name: SoundName, seconds: number = sounds[name].seconds) {
  const play = sounds[name].play()
  const count = Math.round(seconds * rate)
  // A header of 44 bytes, then two bytes for each sample: 8 seconds are 176,400 samples and
  // 352,844 bytes.
  const file = Buffer.alloc(44 + count * 2)
  file.write('RIFF', 0)
  file.writeUInt32LE(36 + count * 2, 4)
  file.write('WAVEfmt ', 8)
  file.writeUInt32LE(16, 16)
  file.writeUInt16LE(1, 20)
  file.writeUInt16LE(1, 22)
  file.writeUInt32LE(rate, 24)
  file.writeUInt32LE(rate * 2, 28)
  file.writeUInt16LE(2, 32)
  file.writeUInt16LE(16, 34)
  file.write('data', 36)
  file.writeUInt32LE(count * 2, 40)
  for (let i = 0; i < count; i++) {
    const time = i / rate
    // Fades in over an eighth of a second and out over the last half, since a sudden start or end
    // would click.
    const edge = Math.min(1, time * 8, (seconds - time) * 2)
    // Sounds that add up beyond 1 are cut off there, because a value outside 16 bits would make
    // the write throw.
    file.writeInt16LE(Math.round(Math.max(-1, Math.min(1, play(time) * edge)) * 32_000), 44 + i * 2)
  }
  return file
}
