import { safeLocal } from '#/core/safeStorage'
import { currentUserId } from './currentUser'

/** The key under which something is kept for whoever is signed in: the next person finds none of it. */
export const ownKey = (key: string, userId = currentUserId()) => (userId ? `${key}:${userId}` : key)

/** What is kept for whoever is signed in. Who has nothing yet takes along what they left as a guest. */
export function readOwn(key: string): unknown {
  const own = ownKey(key)
  const kept = safeLocal.getJson(own)
  if (kept !== null || own === key) return kept
  const guests = safeLocal.getJson(key)
  if (guests !== null && safeLocal.setJson(own, guests)) safeLocal.remove(key)
  return guests
}
