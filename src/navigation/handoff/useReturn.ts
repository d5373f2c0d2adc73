import { useEffectEvent, useLayoutEffect, useState } from 'react'
import { useLocation, useNavigationType } from 'react-router'
import { ownerId, useCurrentUserId } from '#/core/session/currentUser'
import { useUserStore } from '#/core/session/useUserStore'
import { createHandoff, isRecent } from './handoff'

/** What a screen has left, with where and when that was. */
type Left<T> = T & { savedAt: number; place: string; key: string }

const MOST = 8
const handoff = createHandoff<{ savedAt: number; all: Left<object>[] }>('mivo:left')
const allLeft = () => handoff.read()?.all.filter(isRecent) ?? []

function keep(all: Left<object>[]) {
  const latest = all[all.length - 1]
  if (latest) handoff.save({ savedAt: latest.savedAt, all: all.slice(-MOST) })
  else handoff.clear()
}

/** For whoever changes what a list holds from elsewhere: people come back to a new one. */
export const forgetLeft = (name: string) =>
  keep(allLeft().filter(({ key }) => !key.includes(name)))

// Whoever has logged out leaves nothing, and the next person finds nothing.
useUserStore.subscribe(({ turn }, before) => {
  if (turn !== before.turn) handoff.clear()
})

/** Every tab's first entry has the same key: what was left at it is not for the next page load. */
const opened = Date.now()

/** The step in the tab's history, and who is there: hearts and follows are of one person. */
function usePlace() {
  const { key } = useLocation()
  return `${key === 'default' ? opened : key} ${useCurrentUserId()}`
}

/**
 * Gives whoever steps back what `useLeaving` has noted there under the same key; null for a new
 * visit, and until the key is known.
 */
export function useReturn<T extends object>(key: string | null): Left<T> | null {
  const isReturn = useNavigationType() === 'POP'
  const place = usePlace()
  const isIt = (one: Left<object>) => one.place === place && one.key === key
  const look = () =>
    key === null ? undefined : (isReturn && (allLeft().find(isIt) as Left<T>)) || null
  const [left, setLeft] = useState(look)
  if (left === undefined && key !== null) setLeft(look())

  // Read while drawing, which can happen twice; forgotten once the screen is there.
  const forget = useEffectEvent(() => keep(allLeft().filter((one) => !isIt(one))))
  useLayoutEffect(() => {
    if (left) forget()
  }, [left])
  return left ?? null
}

/** Notes how a screen is when it goes; `tell` gives null where there is nothing to come back to. */
export function useLeaving<T extends object>(key: string | null, tell: () => T | null) {
  const place = usePlace()
  const userId = useCurrentUserId()
  const save = useEffectEvent(() => {
    // It may go because its person has gone.
    if (key === null || (userId && userId !== ownerId())) return
    const left = tell()
    if (!left) return
    const others = allLeft().filter((one) => one.place !== place || one.key !== key)
    keep([...others, Object.assign(left, { savedAt: Date.now(), place, key })])
  })
  useLayoutEffect(() => () => save(), [])
}
