import { safeSession } from '#/core/safeStorage'
import { ownerId } from '#/core/session/currentUser'
import { useUserStore } from '#/core/session/useUserStore'

/** Who has searched where in the tab's history: the next person may step back to it. */
const STORAGE_KEY = 'mivo:searchers'
/** No browser leads further back. */
const MOST_ENTRIES = 50
const NOBODY = '-'

type Searcher = [entry: string, userId: string]

function searchers() {
  const stored = safeSession.getJson(STORAGE_KEY)
  return Array.isArray(stored) ? (stored as Searcher[]) : []
}

export function rememberSearcher(entry: string) {
  const others = searchers().filter(([known]) => known !== entry)
  safeSession.setJson(STORAGE_KEY, [...others, [entry, ownerId()]].slice(-MOST_ENTRIES))
}

/** What a guest has searched for is also for who signs in. */
export function isOthersSearch(entry: string, userId: string) {
  const searcher = searchers().find(([known]) => known === entry)?.[1]
  return Boolean(searcher) && searcher !== userId
}

// Whoever comes now has searched for none of it, and who that was need not be known any longer.
useUserStore.subscribe(({ takeovers }, before) => {
  if (takeovers === before.takeovers) return
  safeSession.setJson(
    STORAGE_KEY,
    searchers().map(([entry]) => [entry, NOBODY]),
  )
})
