import { useEffect, useEffectEvent, useRef } from 'react'
import { idOf, type RecordId } from '#/core/normalizeIdText'
import { afterChanges } from '#/core/requests/optimistic'
import { untilDone } from '#/core/requests/untilDone'
import { currentUserId, sameUser, useCurrentUserId } from '#/core/session/currentUser'
import type { MarkChange } from './markChanges'
import { showMark } from './toggleMark'

/** How the signed-in user has marked an item, and its author; null for what the backend did not say. */
type ReadMarks = (id: string) => Promise<(MarkChange | null)[]>

/** Few enough to leave room for a like or the next page. */
const AT_ONCE = 4
/** An item that cannot be read for so long is let go. */
const MOST_TRIES = 5

/** Gives the ids of the items that could not be read in full. */
async function showMarks(ids: string[], read: ReadMarks) {
  const isSameUser = sameUser()
  const waiting = [...ids]
  const unread: string[] = []
  const next = async (): Promise<void> => {
    const id = waiting.shift()
    if (id === undefined) return
    const marks = await afterChanges(() => read(id))
    if (!isSameUser()) return
    if (marks.includes(null)) unread.push(id)
    for (const mark of marks) {
      // All else is shown as not marked already: that is how a guest sees it.
      if (mark && 'isOn' in mark && mark.isOn) showMark(mark, mark.kind !== 'follow')
    }
    return next()
  }
  await Promise.all(Array.from({ length: AT_ONCE }, next))
  return unread
}

async function showAllMarks(ids: string[], read: ReadMarks) {
  const isSameUser = sameUser()
  let [unread, tries] = [ids, 0]
  const showUnread = async () => {
    unread = await showMarks(unread, read)
    return !unread.length
  }
  await untilDone(showUnread, () => isSameUser() && tries++ < MOST_TRIES)
}

interface Options {
  items: { id?: RecordId }[]
  read: ReadMarks
  /** The place of an item in view: it comes first, then those around it. */
  inView: () => number
  /** Whose marks the items hold, if they were kept from an earlier visit; "" for a guest's. */
  marksOf?: string
}

/**
 * For a list that stays as it is when a guest signs in. It says of everything that it is not liked,
 * and the next taps would take real likes back: so its items are asked for once more, one by one, and
 * every list is told.
 */
export function useMarksAfterSignIn({ items, read, inView, marksOf }: Options) {
  const userId = useCurrentUserId()
  const isEmpty = !items.length
  const readFor = useRef(currentUserId())
  // On a new page load a kept list comes back only after the static page was drawn.
  useEffect(() => {
    if (marksOf !== undefined) readFor.current = marksOf
  }, [marksOf])
  const ask = useEffectEvent(() => {
    const from = inView()
    const nearestFirst = items
      .map((item, place) => ({ id: idOf(item), away: Math.abs(place - from) }))
      .sort((a, b) => a.away - b.away)
    void showAllMarks(
      nearestFirst.map(({ id }) => id),
      read,
    )
  })
  useEffect(() => {
    // Not the drawn one: while a static page hydrates, that is nobody yet.
    const now = currentUserId()
    if (isEmpty || now === readFor.current) return
    readFor.current = now
    if (now) ask()
  }, [userId, isEmpty, marksOf])
}
