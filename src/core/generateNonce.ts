let counter = 0

/** A text that no earlier call gave. Old web views and pages without TLS have no random UUIDs. */
export function generateNonce(): string {
  try {
    return crypto.randomUUID()
  } catch {
    counter = (counter + 1) % Number.MAX_SAFE_INTEGER
    const random = () => Math.random().toString(36).slice(2)
    return [Date.now().toString(36), random(), random(), counter.toString(36)].join('-')
  }
}
