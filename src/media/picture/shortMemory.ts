const MOST = 2000

/** What lists have learnt about their cards; starts over before it takes up much. */
export function createShortMemory() {
  const known = new Map<string, number>()
  return {
    get: (key: string) => known.get(key),
    set(key: string, value: number) {
      if (known.size >= MOST) known.clear()
      known.set(key, value)
    },
  }
}
