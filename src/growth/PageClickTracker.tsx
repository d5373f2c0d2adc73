/** Reports clicks on a page. */
export function PageClickTracker() {
  return null
}
