import { trimmedText } from '#/core/readRecord'

/**
 * Builds a backend path in which every inserted value is one encoded segment:
 * `` api`/posts/${id}/comments` ``. A value that is missing, empty, "." or ".." would lead to
 * another endpoint; it gives null, and the HTTP client answers a null path with a failure, unsent.
 */
export function api(parts: TemplateStringsArray, ...values: (string | number)[]): string | null {
  let path = parts[0]!
  for (const [i, value] of values.entries()) {
    const segment = trimmedText(value)
    if (segment === '' || segment === '.' || segment === '..') return null
    path += encodeURIComponent(segment) + parts[i + 1]!
  }
  return path
}
