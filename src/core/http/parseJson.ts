/** Texts come along, since what looks like a number within them is none. */
const TEXT_OR_NUMBER = /"[^"\\]*(?:\\.[^"\\]*)*"|-?\d+(?:\.\d+)?(?:[eE][+-]?\d+)?/g

/**
 * Reads JSON with ids of up to 19 digits, which many backends send as numbers. JavaScript would round
 * them to those of other records, so numbers with 16 digits and more become texts.
 */
export function parseJson(text: string): unknown {
  const hasLongNumber = /[:[,\s]\d{16}/.test(text)
  return JSON.parse(
    hasLongNumber
      ? text.replace(TEXT_OR_NUMBER, (part) => (/^\d{16,}$/.test(part) ? `"${part}"` : part))
      : text,
  ) as unknown
}
