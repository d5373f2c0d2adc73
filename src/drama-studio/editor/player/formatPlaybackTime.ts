/** "1:05"; minutes go on counting beyond the hour. */
export function formatPlaybackTime(time: number): string {
  const seconds = Math.max(0, Math.floor(time))
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`
}
