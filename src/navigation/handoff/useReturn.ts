import { useContext, useEffectEvent, useLayoutEffect, useState } from 'react'
import { UNSAFE_DataRouterContext, useLocation, useNavigationType } from 'react-router'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useUserStore } from '#/core/session/useUserStore'
import { createHandoff, isRecent } from './handoff'
import { useWhenLeft } from './useWhenLeft'

/** What a screen held when it was left: when, at which place, and under which key. */
type Left<T> = T & {
  savedAt: number
  place: string
  key: string
  /** Whose likes and follows it shows; "" for a guest. */
  marksOf: string
}

/** A screen may save several records: its person and their posts, for example. */
const MOST_PLACES = 8
const handoff = createHandoff<{ savedAt: number; all: Left<object>[] }>('mivo:left')
const allLeft = () => handoff.read()?.all.filter(isRecent) ?? []

function keep(all: Left<object>[]) {
  const latest = all[all.length - 1]
  if (!latest) return handoff.clear()
  const places = [...new Set(all.map(({ place }) => place).reverse())].slice(0, MOST_PLACES)
  handoff.save({
    savedAt: latest.savedAt,
    all: all.filter(({ place }) => places.includes(place)),
  })
}

/** Forgets what was left under keys with this name in them: it has changed since, and loads anew. */
export const forgetLeft = (name: string) => keep(allLeft().filter(({ key }) => !key.includes(name)))

// After a logout, and when somebody else signs in.
useUserStore.subscribe(({ takeovers }, before) => {
  if (takeovers !== before.takeovers) handoff.clear()
})

/**
 * The entry in the tab's history together with the person: likes and follows are theirs alone. Who
 * has signed in since also finds what they left there as a guest.
 */
function usePlaces() {
  const { key: entry } = useLocation()
  return { own: `${entry} ${useCurrentUserId()}`, guest: `${entry} ` }
}

/**
 * For a screen that people step back to: what `useLeaving` saved there under the same key. Null on
 * every other way to the screen, and as long as the key is null because it is not known yet.
 */
export function useReturn<T extends object>(key: string | null): Left<T> | null {
  const isReturn = useNavigationType() === 'POP'
  const { own, guest } = usePlaces()
  const isHere = (one: Left<object>) => [own, guest].includes(one.place) && one.key === key
  const look = () => {
    if (key === null) return undefined
    const found = isReturn && allLeft().find(isHere)
    // A copy without the getters of the screen that was left, which would keep all earlier ones alive.
    return found ? ({ ...found } as Left<T>) : null
  }
  const [left, setLeft] = useState(look)
  if (left === undefined && key !== null) setLeft(look())

  // Not while drawing, which React may do twice. After a reload the screen starts anew.
  const forget = useEffectEvent(() => keep(allLeft().filter((one) => !isHere(one))))
  useLayoutEffect(() => {
    if (left) forget()
  }, [left])
  return left ?? null
}

/** Saves what `tell` gives when the screen goes away; null where there is nothing to come back to. */
export function useLeaving<T extends object>(key: string | null, tell: () => T | null) {
  const { own: place } = usePlaces()
  const { key: entry } = useLocation()
  const router = useContext(UNSAFE_DataRouterContext)?.router
  const userId = useCurrentUserId()
  useWhenLeft(() => {
    // Closed over a page that stays: it opens anew.
    if (router?.state.location.key === entry) return
    if (key === null) return
    const left = tell()
    if (!left) return
    const others = allLeft().filter((one) => one.place !== place || one.key !== key)
    keep([...others, Object.assign(left, { savedAt: Date.now(), place, key, marksOf: userId })])
  })
}
