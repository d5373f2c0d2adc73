/** The part of a text that fits, without half of an emoji at its end. */
export function cutText(text: string, limit: number): string {
  if (text.length <= limit) return text
  // Browsers of some years ago can't tell where a flag or a family begins.
  if (!('Segmenter' in Intl)) return text.slice(0, limit).replace(/[\uD800-\uDBFF]$/, '')
  return text.slice(0, new Intl.Segmenter().segment(text).containing(limit)?.index)
}
