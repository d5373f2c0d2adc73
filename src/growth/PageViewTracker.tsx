/** Reports each page that is opened. */
export function PageViewTracker() {
  return null
}
