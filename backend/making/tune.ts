/*
 * Turns a text into a number, lets that number choose beat and notes, adds the fading notes into
 * one buffer and writes it as 16-bit mono WAV.
 */
import { randomOf } from '../random'

const rate = 11_025
const scale = [0, 3, 5, 7, 10, 12, 15, 17]

/** A few seconds of a music box as a WAV file; the same text always plays the same tune. */
export function tune(text: string, seconds = 6) {
  const random = randomOf(
    [...text].reduce((sum, letter) => (sum * 31 + (letter.codePointAt(0) ?? 0)) | 0, 7),
  )
  const samples = new Float32Array(rate * seconds)
  const beat = random.pick([0.25, 0.3, 0.375])
  // No note starts in the last second, which leaves time to fade.
  for (let at = 0; at < seconds - 1; at += beat) {
    // Twelve steps double the pitch, 220 to 440; the -12 drops a note by an octave.
    const pitch = 220 * 2 ** ((random.pick(scale) + (at % (beat * 8) === 0 ? -12 : 0)) / 12)
    const start = Math.round(at * rate)
    for (let place = start; place < samples.length; place++) {
      const age = (place - start) / rate
      const tone = Math.sin(2 * Math.PI * pitch * age) + 0.3 * Math.sin(4 * Math.PI * pitch * age)
      samples[place]! += tone * Math.exp(-4 * age) * 0.22
    }
  }
  const bytes = Buffer.alloc(44 + samples.length * 2)
  bytes.write('RIFF', 0)
  bytes.writeUInt32LE(bytes.length - 8, 4)
  bytes.write('WAVEfmt ', 8)
  bytes.writeUInt32LE(16, 16)
  bytes.writeUInt16LE(1, 20)
  bytes.writeUInt16LE(1, 22)
  bytes.writeUInt32LE(rate, 24)
  bytes.writeUInt32LE(rate * 2, 28)
  bytes.writeUInt16LE(2, 32)
  bytes.writeUInt16LE(16, 34)
  bytes.write('data', 36)
  bytes.writeUInt32LE(samples.length * 2, 40)
  samples.forEach((sample, place) => {
    // Overlapping notes can add up beyond 1, so the sum is clamped before it is scaled into the
    // 16-bit range.
    bytes.writeInt16LE(Math.round(Math.max(-1, Math.min(1, sample)) * 32_000), 44 + place * 2)
  })
  return new Uint8Array(bytes)
}
