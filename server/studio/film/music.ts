/*
 * Turns chord names and lines of melody into stereo samples of a wanted length. `compose` first
 * fits the beat so that whole bars fill all but the last three seconds. It then hands two buffers
 * to the instruments, one for the accompaniment and one for the tune, bar after bar, and closes
 * with the piece's first chord. `inARoom` has to come last, since it mixes both buffers and sets
 * the loudness by the highest value of the whole piece.
 */
import type { Track } from '../templates/fields.ts'
import { bells, drum, type Instrument, musicBox, piano, rate, strings, tuba, ukulele, whistle } from './instruments.ts'

/**
 * `chords` and `melody` are read with the same index, so they need the same number of bars, and
 * the lengths in each bar of melody add up to `beats`.
 */
interface Piece {
  /** Beats in a minute; it gives way a little, so that the last chord falls where it should. */
  tempo: number
  beats: number
  /** A chord for each bar, over and over. */
  chords: readonly string[]
  /** The melody of the same bars: notes with their lengths in beats. */
  melody: readonly string[]
  voice: Instrument
  /** What is played below the melody in a bar. */
  accompany(play: Play, chord: readonly number[], beats: number): void
}

/**
 * Beats count from the start of the bar and notes are half steps. `compose` turns them into
 * seconds and hertz, so an accompaniment needs to know neither tempo nor bar.
 */
type Play = (instrument: Instrument, beat: number, note: number, beats: number, loudness: number) => void

const steps: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 }

/** "F#5" as a number of half steps, in which 69 is the A of a tuning fork. */
function noteOf(name: string) {
  // "F#5" gives 5 + 1 + 12 * 6 = 78. A name that does not match counts as C4, which is 60.
  const [, letter = 'C', sign = '', octave = '4'] = /^([A-G])([#b]?)(\d)$/.exec(name) ?? []
  return (steps[letter] ?? 0) + (sign === '#' ? 1 : sign === 'b' ? -1 : 0) + 12 * (Number(octave) + 1)
}

/** "Bm" as its three notes, the lowest one below the middle of the keyboard. */
function chordOf(name: string) {
  const root = noteOf(`${name.replace('m', '')}3`)
  // Keeps each root between 45 and 56, so that the bass does not leap: "Bm" starts from 59, is
  // lowered to 47 and becomes 47, 50, 54.
  const low = root > 56 ? root - 12 : root
  return [low, low + (name.endsWith('m') ? 3 : 4), low + 7]
}

const pitchOf = (note: number) => 440 * 2 ** ((note - 69) / 12)

const pieces: Record<Track, Piece> = {
  lullaby: {
    tempo: 92,
    beats: 3,
    chords: ['F', 'Dm', 'Bb', 'C', 'F', 'Am', 'Bb', 'C'],
    melody: [
      'A5 2 C6 1',
      'F5 2 A5 1',
      'Bb5 1 A5 1 G5 1',
      'G5 3',
      'A5 2 C6 1',
      'E5 2 A5 1',
      'D5 1 F5 1 Bb5 1',
      'G5 2 E5 1',
    ],
    voice: musicBox,
    accompany(play, [root = 0, third = 0, fifth = 0]) {
      play(piano, 0, root, 3, 0.3)
      play(musicBox, 1, fifth + 12, 1, 0.18)
      play(musicBox, 2, third + 24, 1, 0.18)
      for (const note of [root + 12, fifth]) play(strings, 0, note, 3, 0.07)
    },
  },
  meadow: {
    tempo: 74,
    beats: 4,
    chords: ['D', 'A', 'Bm', 'G', 'D', 'F#m', 'G', 'A'],
    melody: [
      'F#5 2 E5 1 D5 1',
      'E5 3 A4 1',
      'D5 2 C#5 1 B4 1',
      'B4 1 A4 1 B4 1 D5 1',
      'F#5 2 A5 1 F#5 1',
      'E5 1.5 C#5 0.5 A4 2',
      'B4 1 D5 1 G5 1 F#5 1',
      'E5 3 C#5 1',
    ],
    voice: piano,
    accompany(play, [root = 0, third = 0, fifth = 0]) {
      // Eight notes, half a beat apart, fill the four beats. Each lasts 1.2 beats and so rings on
      // into the next ones.
      const pattern = [root, fifth, root + 12, third + 12, fifth + 12, third + 12, root + 12, fifth]
      for (const [i, note] of pattern.entries()) play(piano, i / 2, note, 1.2, i ? 0.17 : 0.3)
      for (const note of [root + 12, third + 12, fifth + 12]) play(strings, 0, note, 4, 0.085)
      play(strings, 0, root, 4, 0.09)
    },
  },
  skipping: {
    tempo: 112,
    beats: 4,
    chords: ['C', 'Am', 'F', 'G', 'C', 'Em', 'F', 'G'],
    melody: [
      'E6 1 G6 1 E6 0.5 D6 0.5 C6 1',
      'A5 1.5 C6 0.5 E6 2',
      'F6 1 E6 0.5 D6 0.5 C6 1 A5 1',
      'B5 1 D6 1 G5 2',
      'E6 0.5 E6 0.5 G6 1 C6 2',
      'B5 1 E6 1 G6 2',
      'A6 1 G6 1 F6 1 C6 1',
      'D6 1.5 E6 0.5 D6 2',
    ],
    voice: whistle,
    accompany(play, [root = 0, third = 0, fifth = 0]) {
      // Must rise from low to high, because the strokes follow this order or its reverse. C gives
      // 55, 60, 64, 67.
      const chord = [fifth, root + 12, third + 12, fifth + 12]
      const strum = (beat: number, loudness: number, isUp = false) => {
        for (const [i, note] of (isUp ? chord.toReversed() : chord).entries()) {
          // The strings sound 0.022 beats apart, which makes a stroke of the hand out of a chord.
          play(ukulele, beat + i * 0.022, note, 0.7, loudness)
        }
      }
      for (const [beat, loudness, isUp] of [
        [0, 0.2],
        [1, 0.15],
        [1.5, 0.11, true],
        [2.5, 0.11, true],
        [3, 0.16],
        [3.5, 0.11, true],
      ] as const)
        strum(beat, loudness, isUp)
      play(piano, 0, root - 12, 1.5, 0.34)
      play(piano, 2, fifth - 12, 1.5, 0.28)
      for (let beat = 0; beat < 4; beat += 0.5) play(drum, beat, 120, 0.1, beat % 1 ? 0.035 : 0.02)
    },
  },
  parade: {
    tempo: 118,
    beats: 4,
    chords: ['F', 'C', 'Dm', 'Bb', 'F', 'Bb', 'C', 'C'],
    melody: [
      'C6 0.5 C6 0.5 F6 1 A6 1 F6 1',
      'G6 0.5 F6 0.5 E6 1 C6 2',
      'D6 0.5 D6 0.5 F6 1 A6 1 D6 1',
      'Bb6 1 A6 0.5 G6 0.5 F6 2',
      'C6 0.5 C6 0.5 F6 1 A6 1 C7 1',
      'Bb6 1 G6 1 D6 2',
      'E6 0.5 F6 0.5 G6 1 Bb6 1 G6 1',
      'A6 0.5 G6 0.5 E6 1 C6 2',
    ],
    voice: bells,
    accompany(play, [root = 0, third = 0, fifth = 0]) {
      for (const [beat, note] of [
        [0, root - 12],
        [2, fifth - 12],
      ] as const)
        play(tuba, beat, note, 0.7, 0.4)
      for (const beat of [1, 3]) {
        for (const note of [root + 12, third + 12, fifth + 12]) play(ukulele, beat, note, 0.35, 0.14)
        play(drum, beat, 190, 0.16, 0.09)
        play(drum, beat + 0.5, 190, 0.1, 0.04)
      }
      play(drum, 0, 80, 0.25, 0.22)
      play(drum, 2, 80, 0.25, 0.16)
    },
  },
}

/** How long the last chord rings. */
const ringing = 3

/** A piece in two channels, one value after the other, that comes to its end when the time is over. */
export function compose(track: Track, seconds: number): Int16Array {
  const { tempo, beats, chords, melody, voice, accompany } = pieces[track]
  // 24 seconds of the lullaby leave 21 for bars: 21 * 92 / 60 / 3 is 10.7, so 11 bars, with a beat
  // of 0.636 seconds instead of 0.652. The time must be longer than `ringing`, or the beat would
  // not be above zero.
  const bars = Math.max(2, Math.round(((seconds - ringing) * tempo) / 60 / beats))
  const beat = (seconds - ringing) / bars / beats
  // One more second, so that nothing is cut off while it fades.
  const [low, high] = [new Float32Array((seconds + 1) * rate), new Float32Array((seconds + 1) * rate)]

  const isLast = (bar: number) => bar === bars - 1
  for (let bar = 0; bar < bars; bar++) {
    const start = bar * beats * beat + 0.05
    // The last bar takes the last chord wherever the round has got to, because that one leads back
    // to the first, on which the piece ends. Of 11 bars, the tenth has the second chord and the
    // eleventh the eighth.
    const place = isLast(bar) ? chords.length - 1 : bar % chords.length
    const play: Play = (instrument, at, note, length, loudness) =>
      instrument(low, start + at * beat, pitchOf(note), length * beat, loudness)
    accompany(play, chordOf(chords[place] as string), beats)
    let at = 0
    const notes = (melody[place] as string).split(' ')
    for (let i = 0; i < notes.length; i += 2) {
      const length = Number(notes[i + 1])
      voice(high, start + at * beat, pitchOf(noteOf(notes[i] as string)), length * beat, at ? 0.4 : 0.46)
      at += length
    }
  }
  // Where one more bar would begin, with the same 0.05 seconds of delay as the bars have.
  const end = seconds - ringing + 0.05
  const [root = 0, third = 0, fifth = 0] = chordOf(chords[0] as string)
  // The chord is rolled upwards within 0.28 seconds, and the voice follows one step later with the
  // root two octaves higher.
  for (const [i, note] of [root, fifth, root + 12, third + 12, fifth + 12].entries()) {
    piano(low, end + i * 0.07, pitchOf(note), ringing, 0.15)
  }
  voice(high, end + 0.35, pitchOf(root + 24), 1.6, 0.4)
  return inARoom(low, high, seconds)
}

/** Lets the music sound as in a room, softly from all sides, and brings it to a common loudness. */
function inARoom(low: Float32Array, high: Float32Array, seconds: number) {
  const length = Math.round(seconds * rate)
  const sides = [
    [1523, 2011, 2777, 3533],
    [1657, 2239, 2593, 3719],
  ].map((delays, side) => {
    const result = new Float32Array(length)
    // The accompaniment is a little stronger on the first side and the tune on the second.
    const balance = side ? [0.92, 1.08] : [1.08, 0.92]
    for (let i = 0; i < length; i++)
      result[i] = (low[i] as number) * (balance[0] as number) + (high[i] as number) * (balance[1] as number)
    // Every echo is fed from this copy. Fed from `result`, each would also repeat the echoes added
    // before it.
    const dry = result.slice()
    for (const delay of delays) {
      const echo = new Float32Array(delay)
      let soft = 0
      for (let i = 0; i < length; i++) {
        // The place still holds what was written `delay` samples ago, or zero at the start, so it
        // must be read before it is overwritten below.
        const heard = echo[i % delay] as number
        // Follows the echo only in part, which dulls it a little more on each round; the factor
        // 0.74 below lets it die away.
        soft += (heard - soft) * 0.42
        echo[i % delay] = (dry[i] as number) + soft * 0.74
        result[i] = (result[i] as number) + heard * 0.085
      }
    }
    return result
  })
  // One maximum for both sides, so that their balance stays as it is.
  let loudest = 0
  for (const side of sides) for (const value of side) loudest = Math.max(loudest, Math.abs(value))
  const file = new Int16Array(length * 2)
  for (let i = 0; i < length; i++) {
    // Stays 1 until 1.2 seconds before the end, then falls evenly: at 0.6 seconds before it, half
    // is left.
    const fade = Math.min(1, (length - i) / rate / 1.2)
    for (const [side, values] of sides.entries()) file[i * 2 + side] = ((values[i] as number) / loudest) * 27_000 * fade
  }
  return file
}
