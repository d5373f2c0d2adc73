/** An address as people type or paste it, in the form that comparisons and browsers expect. */
export function normalizeImageUrl(url?: string | null): string {
  const address = url?.trim() ?? ''
  if (address.startsWith('//')) return `https:${address}`
  return address.replace(/^https?:\/\//i, (scheme) => scheme.toLowerCase())
}
