interface Described {
  title: string
  tags: string[]
  prompt?: string
}

const wordsOf = (text: string) => text.toLowerCase().match(/[\p{L}\p{N}]{3,}/gu) ?? []

const known = new WeakMap<Described, ReadonlySet<string>>()

/** The seeds ask for the same few pictures a thousand times: their words are read once. */
function wordsAbout(item: Described) {
  let words = known.get(item)
  if (!words) {
    words = new Set(wordsOf([item.title, ...item.tags, item.prompt].join(' ')))
    known.set(item, words)
  }
  return words
}

/** The seed pictures or clips in the order of how well they fit what somebody wrote; `turn` varies equal ones. */
export function byFit<Item extends Described>(
  items: readonly Item[],
  text: string,
  turn = 0,
): Item[] {
  const wanted = [...new Set(wordsOf(text))]
  return items
    .map((item, index) => {
      const own = wordsAbout(item)
      const hits = wanted.filter((word) => own.has(word)).length
      return {
        item,
        hits,
        place: (index + items.length - (turn % (items.length || 1))) % items.length,
      }
    })
    .sort((a, b) => b.hits - a.hits || a.place - b.place)
    .map(({ item }) => item)
}
