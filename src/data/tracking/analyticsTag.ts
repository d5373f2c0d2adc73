declare global {
  interface Window {
    /** The analytics tag's command function, there once its script has run. */
    gtag?: (command: 'event', name: string, parameters: Record<string, unknown>) => void
  }
}

export function execGTagEvent(name: string, parameters: Record<string, unknown>): void {
  if (typeof window.gtag === 'function') window.gtag('event', name, parameters)
}
