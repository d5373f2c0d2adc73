/** Whether a file input with this `accept` takes the file; dropped files pass no input. */
export function matchesAccept({ name, type }: File, accept: string): boolean {
  if (!accept || accept === '*/*') return true
  return accept.split(',').some((given) => {
    const entry = given.trim().toLowerCase()
    if (!entry) return false
    if (entry.startsWith('.')) return name.toLowerCase().endsWith(entry)
    if (entry.endsWith('/*')) return type.toLowerCase().startsWith(entry.slice(0, -1))
    return type.toLowerCase() === entry
  })
}
