/**
 * The time of the stand-in. Whatever happens later (a generation finishes, an upload is moderated) is
 * booked here and carried out when the next request looks, as if it had happened at its own moment:
 * no timer can race a test, and a test can move the time forward instead of waiting.
 */
export class Clock {
  readonly start = Date.now()
  private ahead = 0
  private moment: number | null = null
  private booked: { at: number; run: () => void }[] = []

  now() {
    return this.moment ?? Date.now() + this.ahead
  }

  later(ms: number, run: () => void) {
    this.booked.push({ at: this.now() + ms, run })
  }

  advance(ms: number) {
    this.ahead += ms
    this.catchUp()
  }

  catchUp() {
    const now = Date.now() + this.ahead
    for (;;) {
      const next = this.booked
        .filter((entry) => entry.at <= now)
        .reduce<(typeof this.booked)[number] | null>(
          (first, entry) => (first && first.at <= entry.at ? first : entry),
          null,
        )
      if (!next) return
      this.booked.splice(this.booked.indexOf(next), 1)
      this.moment = next.at
      try {
        next.run()
      } finally {
        this.moment = null
      }
    }
  }
}
