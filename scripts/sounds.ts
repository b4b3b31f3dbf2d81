import { execFileSync } from 'node:child_process'
import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import ffmpeg from '@ffmpeg-installer/ffmpeg'

/** Plays the app's short sounds on a few soft instruments and writes them as files. */
const rate = 22_050
const folder = 'src/assets/sounds'

type Note = (time: number) => number

/** Overtones, each with its strength and the time in which it fades. */
const instrument =
  (...overtones: [ratio: number, strength: number, fade: number][]) =>
  (pitch: number): Note => {
    const heard = overtones.filter(([ratio]) => pitch * ratio < rate / 2)
    return (time) =>
      Math.min(1, time / 0.004) *
      heard.reduce(
        (sum, [ratio, strength, fade]) =>
          sum + strength * Math.sin(2 * Math.PI * pitch * ratio * time) * Math.exp(-time / fade),
        0,
      )
  }

const bell = instrument([1, 0.7, 0.42], [2.76, 0.2, 0.16], [5.4, 0.07, 0.06])
const wood = instrument([1, 0.9, 0.07], [3.9, 0.16, 0.018])

/** The pentatonic scale, in which any notes sound well together. */
function pitch(step: number) {
  const octave = Math.floor(step / 5)
  const semitones = [0, 2, 4, 7, 9][step - octave * 5] ?? 0
  return 523.25 * 2 ** (octave + semitones / 12)
}

class Sound {
  samples: Float64Array
  constructor(seconds: number) {
    this.samples = new Float64Array(Math.round(seconds * rate))
  }

  private add(at: number, sample: number) {
    this.samples[at] = (this.samples[at] ?? 0) + sample
  }

  play(at: number, note: Note, volume = 1) {
    const start = Math.round(at * rate)
    for (let i = start; i < this.samples.length; i++) this.add(i, volume * note((i - start) / rate))
    return this
  }

  /** A small room around the instruments. */
  echo(delay: number, strength: number) {
    const back = Math.round(delay * rate)
    for (let i = back; i < this.samples.length; i++) this.add(i, strength * (this.samples[i - back] ?? 0))
    return this
  }

  wave(loudness: number) {
    const peak = this.samples.reduce((max, sample) => Math.max(max, Math.abs(sample)), 0)
    const fade = 0.02 * rate
    const data = Int16Array.from(this.samples, (sample, i) => {
      const end = Math.min(1, (this.samples.length - i) / fade)
      return (sample / peak) * loudness * end * 32_767
    })
    const header = Buffer.alloc(44)
    header.write('RIFF', 0)
    header.writeUInt32LE(36 + data.byteLength, 4)
    header.write('WAVEfmt ', 8)
    header.writeUInt32LE(16, 16)
    header.writeUInt16LE(1, 20)
    header.writeUInt16LE(1, 22)
    header.writeUInt32LE(rate, 24)
    header.writeUInt32LE(rate * 2, 28)
    header.writeUInt16LE(2, 32)
    header.writeUInt16LE(16, 34)
    header.write('data', 36)
    header.writeUInt32LE(data.byteLength, 40)
    return Buffer.concat([header, Buffer.from(data.buffer)])
  }
}

function writeCompressed(name: string, wave: Buffer) {
  const plain = join(tmpdir(), `${name}.wav`)
  writeFileSync(plain, wave)
  execFileSync(ffmpeg.path, ['-y', '-loglevel', 'error', '-i', plain, '-b:a', '48k', `${folder}/${name}.mp3`])
  rmSync(plain)
}

/** A harp runs up, gems trickle in, and a chord closes when the new balance shows. */
function gems() {
  const sound = new Sound(4.9)
  for (let i = 0; i < 12; i++) sound.play(1.2 * (1 - (1 - i / 12) ** 1.5), bell(pitch(i - 3)), 0.25 + i * 0.03)
  for (let i = 0; i < 22; i++) {
    const at = 1.25 + i * 0.108 + (i % 3) * 0.014
    sound.play(at, bell(pitch(5 + ((i * 7) % 6))), 0.3).play(at + 0.035, bell(pitch(7 + ((i * 7) % 6))), 0.22)
  }
  for (const [i, step] of [5, 7, 8, 10].entries()) sound.play(3.72 + i * 0.045, bell(pitch(step)), 0.7)
  return sound.echo(0.17, 0.28)
}

/** Cards are shuffled: light taps that go round without a seam. */
function shuffling() {
  const sound = new Sound(0.8)
  for (const [i, step] of [0, 2, 1, 3, 2, 4, 3, 5].entries())
    sound.play(i * 0.1, wood(pitch(step - 2)), i % 2 ? 0.6 : 0.9)
  return sound
}

/** The new cards are there. */
const shuffled = () =>
  new Sound(1.2)
    .play(0, bell(pitch(3)), 0.7)
    .play(0.11, bell(pitch(5)), 0.9)
    .play(0.2, bell(pitch(12)), 0.25)
    .play(0.27, bell(pitch(14)), 0.2)
    .echo(0.13, 0.25)

mkdirSync(folder, { recursive: true })
writeCompressed('gems', gems().wave(0.5))
writeCompressed('shuffle-done', shuffled().wave(0.5))
// Compressed, it would pause before each round.
writeFileSync(`${folder}/shuffle-proccess.wav`, shuffling().wave(0.32))
