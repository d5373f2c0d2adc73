/*
 * Keeps the recent searches of the current person in state and writes them to that person's own
 * storage key after each change. Another person makes it read storage again, while new words in
 * the address are put in front of those it holds.
 */
import { useEffect, useState } from 'react'
import { safeLocal } from '#/core/safeStorage'
import { useCurrentUserId } from '#/core/session/currentUser'
import { ownKey, readOwn } from '#/core/session/ownStorage'

const COMMUNITY_SEARCH_HISTORY_KEY = 'community-search-history'
const MOST_WORDS = 10

/** Newest first, each once. */
export const pushSearchHistory = (words: string[], word: string): string[] => {
  const added = word.trim()
  // Adding "cat" to "dog", "cat" gives "cat", "dog"; an eleventh word pushes out the oldest.
  const list = added ? [added, ...words.filter((known) => known !== added)] : words
  return list.slice(0, MOST_WORDS)
}

const readStored = () => {
  const stored = readOwn(COMMUNITY_SEARCH_HISTORY_KEY)
  return Array.isArray(stored) ? stored.filter((word) => typeof word === 'string') : null
}

/** What somebody has searched for on this device; the words in the address come first. */
export function useSearchHistory(keyword: string) {
  const userId = useCurrentUserId()
  const read = () => ({ userId, keyword, words: pushSearchHistory(readStored() ?? [], keyword) })
  const [history, setHistory] = useState(read)
  const { words } = history
  // Set while drawing, so React starts over before the former person's words reach the screen.
  if (history.userId !== userId) setHistory(read())
  else if (history.keyword !== keyword) {
    setHistory({ userId, keyword, words: pushSearchHistory(words, keyword) })
  }
  useEffect(() => {
    // An emptied list must overwrite a stored one, but who never searched gets no record.
    if (words.length || readStored()) safeLocal.setJson(ownKey(COMMUNITY_SEARCH_HISTORY_KEY), words)
  }, [words])

  const change = (next: string[]) => setHistory({ userId, keyword, words: next })
  return {
    words,
    push: (word: string) => change(pushSearchHistory(words, word)),
    remove: (word: string) => change(words.filter((known) => known !== word)),
    clear: () => change([]),
  }
}
