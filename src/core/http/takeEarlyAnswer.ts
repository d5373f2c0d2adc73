interface EarlyRequest {
  /** Null if it has failed. */
  answer: Promise<Response | null>
  abort: AbortController
  token: string | null
}

declare global {
  interface Window {
    /** What `scripts/earlyRequests.js` has asked for while the app's scripts loaded, by address. */
    __mivoEarly?: Partial<Record<string, EarlyRequest>>
  }
}

/** The answer that the page's head has asked for with the same token, if it has; each is taken once. */
export function takeEarlyAnswer(url: string, token: string | null, signal: AbortSignal) {
  const early = window.__mivoEarly?.[url]
  if (early?.token !== token) return null
  delete window.__mivoEarly![url]
  signal.addEventListener('abort', () => early.abort.abort())
  return early.answer
}
