declare global {
  interface Window {
    /** The analytics tag's command function, there once its script has run. */
    gtag?: (command: 'event', name: string, parameters: Record<string, unknown>) => void
  }
}

export function execGTagEvent(name: string, parameters: Record<string, unknown>): void {
  try {
    window.gtag?.('event', name, parameters)
  } catch {
    // What an ad blocker put in its place must not make a sign-in or a payment fail.
  }
}
