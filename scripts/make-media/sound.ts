/*
 * Computes short looping clips sample by sample and returns them as the bytes of a WAV file.
 * sound() writes the header, then makes a fresh voice for each channel and asks it for one value
 * per sample, in order of time. That order matters, because the filters inside a voice carry their
 * last value from one call to the next.
 */
import { random } from './draw.ts'

const rate = 48000
type Voice = (time: number, seconds: number, next: () => number) => number

/** A filter that lets through what is slower than the given frequency. */
function lowPass() {
  // Memory of the filter, so each sound that is filtered needs its own lowPass().
  let value = 0
  return (sample: number, frequency: number) =>
    (value += (sample - value) * (1 - Math.exp((-2 * Math.PI * frequency) / rate)))
}

const wave = (time: number, frequency: number) => Math.sin(2 * Math.PI * frequency * time)
const note = (step: number) => 220 * 2 ** (step / 12)

/** Every voice ends as it began, so that a clip can run in a loop. */
const voices: Record<string, () => Voice> = {
  waves() {
    const [far, near] = [lowPass(), lowPass()]
    return (time, seconds, next) => {
      // Two swells per clip, both starting and ending at 0.
      const roll = 0.5 - 0.5 * Math.cos((4 * Math.PI * time) / seconds)
      const noise = next() * 2 - 1
      return far(noise, 260) * 1.6 + near(noise, 700 + 2600 * roll) * (0.12 + 0.7 * roll * roll)
    }
  },
  rain() {
    const [low, body] = [lowPass(), lowPass()]
    let drop = 0
    return (time, _seconds, next) => {
      // At 48000 samples a second this starts about 29 drops a second; each fades to half in
      // roughly 5 ms.
      if (next() > 0.9994) drop = 0.5 * next()
      drop *= 0.997
      const noise = next() * 2 - 1
      return (
        (noise - low(noise, 900)) * 0.14 + body(noise, 180) * 1.4 + drop * wave(time, 1700) * 0.5
      )
    }
  },
  pad() {
    const chord = [-12, 0, 3, 7, 10, 14].map(note)
    return (time, seconds) => {
      // Rounds to whole cycles per clip, so the tone meets itself at the loop: 261.63 Hz over 10
      // seconds becomes 261.6.
      const whole = (frequency: number) => Math.round(frequency * seconds) / seconds
      return chord.reduce(
        (sum, frequency, at) =>
          sum +
          wave(time, whole(frequency)) * (0.1 + 0.07 * wave(time + at, 1 / seconds)) +
          wave(time, whole(frequency * 1.006)) * 0.06,
        0,
      )
    }
  },
  chimes() {
    const scale = [12, 15, 17, 19, 22, 24, 27].map(note)
    return (time, seconds) => {
      const beat = seconds / 12
      let sum = 0
      for (let back = 0; back < 6; back++) {
        // Wraps around the 12 beats, so notes struck near the end still ring at the start: at time
        // 0, two beats back is beat 10.
        const hit = (Math.floor(time / beat) - back + 12) % 12
        const since = (time % beat) + back * beat
        if ((hit * 5) % 4 !== 3)
          sum +=
            wave(since, scale[(hit * 3) % 7]!) *
            Math.exp(-since * 3.2) *
            Math.min(1, since * 300) *
            0.24
      }
      return sum + wave(time, Math.round(110 * seconds) / seconds) * 0.08
    }
  },
  drive() {
    const filter = lowPass()
    return (time, seconds, next) => {
      const beat = seconds / 12
      const since = time % beat
      const half = time % (beat / 2)
      const bass = note([-24, -24, -21, -26][Math.floor(time / (beat * 3)) % 4]!)
      // With a time of 1, wave() takes its second argument as a count of cycles, which lets the
      // pitch fall during the beat.
      const kick =
        wave(1, 48 * since + 9 * (1 - Math.exp(-since * 34)) * 0.35) * Math.exp(-since * 9)
      return (
        kick * 0.5 +
        filter(((time * bass) % 1) - 0.5, 240 + 900 * Math.exp(-half * 9)) * 0.55 +
        (next() - 0.5) * Math.exp(-half * 70) * 0.16
      )
    }
  },
  wind() {
    const [soft, deep] = [lowPass(), lowPass()]
    return (time, seconds, next) => {
      const gust = 0.5 + 0.3 * wave(time, 1 / seconds) + 0.2 * wave(time, 2 / seconds)
      const noise = next() * 2 - 1
      return soft(noise, 300 + 700 * gust) * gust * 1.5 + deep(noise, 120)
    }
  },
}
export type Sound = 'waves' | 'rain' | 'pad' | 'chimes' | 'drive' | 'wind'

/** A stereo WAV file. */
export function sound(kind: Sound, seconds: number) {
  const count = Math.round(rate * seconds)
  const bytes = Buffer.alloc(44 + count * 4)
  bytes.write('RIFF', 0)
  bytes.writeUInt32LE(36 + count * 4, 4)
  bytes.write('WAVEfmt ', 8)
  for (const [value, at] of [
    [16, 16],
    [rate, 24],
    [rate * 4, 28],
  ] as const)
    bytes.writeUInt32LE(value, at)
  // Plain PCM, 2 channels, 4 bytes per pair of samples, 16 bits each.
  for (const [value, at] of [
    [1, 20],
    [2, 22],
    [4, 32],
    [16, 34],
  ] as const)
    bytes.writeUInt16LE(value, at)
  bytes.write('data', 36)
  bytes.writeUInt32LE(count * 4, 40)
  for (const side of [0, 1]) {
    const voice = voices[kind]!()
    // Different seeds give left and right their own noise.
    const next = random(side + 1)
    for (let at = 0; at < count; at++) {
      const time = at / rate
      // Fades in and out over a twelfth of a second.
      const edge = Math.min(1, time * 12, (seconds - time) * 12)
      // tanh keeps loud sums within 1, so the result stays below the 16-bit limit of 32767.
      bytes.writeInt16LE(
        Math.round(Math.tanh(voice(time + side * 0.0004, seconds, next) * 0.8) * edge * 28000),
        44 + at * 4 + side * 2,
      )
    }
  }
  return bytes
}
