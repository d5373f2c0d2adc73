const short = (value: number) => value.toFixed(1).replace(/\.0$/, '')

/** The likes on a card of the wall, in thousands ("k") and in tens of thousands ("w"). */
export function formatWallLikes(likes: number): string {
  if (!Number.isFinite(likes) || likes <= 0) return '0'
  if (likes >= 100_000) return `${(likes / 10_000).toFixed(0)}w`
  if (likes >= 10_000) return `${short(likes / 10_000)}w`
  return likes >= 1_000 ? `${short(likes / 1_000)}k` : String(likes)
}
