import { twoDigits } from './localTime'

/** "1:05"; minutes go on counting beyond the hour. A length that is not known yet reads "0:00". */
export function formatPlaybackTime(time: number): string {
  const seconds = Number.isFinite(time) ? Math.max(0, Math.floor(time)) : 0
  return `${Math.floor(seconds / 60)}:${twoDigits(seconds % 60)}`
}
