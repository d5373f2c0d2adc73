const MINUTE_MS = 60_000

/**
 * How long ago something was, in whole minutes, hours or days; 0 minutes is just now, also for a
 * clock that is ahead. Null for what is no time.
 */
export function timeAgo(time: string | undefined) {
  const passed = Date.now() - new Date(time ?? NaN).getTime()
  if (Number.isNaN(passed)) return null
  const minutes = Math.max(0, Math.floor(passed / MINUTE_MS))
  if (minutes < 60) return { unit: 'minutes', count: minutes } as const
  const hours = Math.floor(minutes / 60)
  if (hours < 24) return { unit: 'hours', count: hours } as const
  return { unit: 'days', count: Math.floor(hours / 24) } as const
}
