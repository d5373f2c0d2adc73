import { useState } from 'react'
import { useCurrentUserId } from '#/core/session/currentUser'

/**
 * Rises when another person signs in, who must not see what the former one likes and follows. A
 * guest who signs in stays the same one, and so does who signs out.
 */
export function usePersonCount(): number {
  const userId = useCurrentUserId()
  const [person, setPerson] = useState({ userId, count: 0 })
  if (userId && userId !== person.userId) {
    setPerson({ userId, count: person.count + (person.userId ? 1 : 0) })
  }
  return person.count
}
