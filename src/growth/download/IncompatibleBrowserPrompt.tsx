/** Helps people out of a phone maker's browser in which the product doesn't work. */
export function IncompatibleBrowserPrompt() {
  return null
}
