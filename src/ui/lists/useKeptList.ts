import { useEffect, useLayoutEffect, useRef } from 'react'
import { failureOf } from '#/core/http/apiResponse'
import { withFirstPage } from '#/core/requests/mergeById'
import { allSent } from '#/core/requests/optimistic'
import {
  inferHasMoreFromListResponse,
  usePagedList,
  type FetchPage,
  type PagedList,
  type PagedListOptions,
} from '#/core/requests/usePagedList'
import { useStableCallback } from '#/core/useStableCallback'
import { useLeaving, useReturn } from '#/navigation/handoff/useReturn'
import { restoreScroll } from './restoreScroll'

interface ListAsLeft<T> {
  list: ReturnType<PagedList<T>['asLeft']>
  /** How far it was scrolled. */
  top: number
}

interface KeptListOptions<T> extends Omit<PagedListOptions<T>, 'saved'> {
  /** For a list that is not in the order of time: its first page says nothing about the others. */
  staysAsLeft?: boolean
}

/** Scrolled no further than this, people see what is new come in at the top. */
const AT_TOP_PX = 30

/**
 * `usePagedList` for a screen from which people go elsewhere: when they step back, the list and its
 * scroll place are at once as they left them, and `catchUp` adds what is new. `PagedItems` has to draw
 * it. Give `keptAt` to `usePostMarks` and the like: they add what was liked or followed meanwhile.
 */
export function useKeptList<T>(
  fetchPage: FetchPage<T>,
  resetKey: string | null,
  { staysAsLeft = false, ...options }: KeptListOptions<T> = {},
) {
  const left = useReturn<ListAsLeft<T>>(resetKey)
  const list = usePagedList(fetchPage, resetKey, { ...options, saved: left?.list })
  /** An element under the items; null while none are shown. */
  const end = useRef<HTMLElement>(null)
  const scroller = () => end.current?.closest('.overflow-y-auto')

  const { asLeft, setItems, refresh } = list
  useLeaving(resetKey, () => {
    const top = scroller()?.scrollTop
    // A getter, since an answer may still change the list: to a deletion, for example.
    return top === undefined
      ? null
      : {
          top,
          get list() {
            return asLeft()
          },
        }
  })
  useLayoutEffect(() => {
    const element = scroller()
    if (left && element) return restoreScroll(element, left.top)
  }, [left])

  const currentKey = useRef(resetKey)
  /** How far the place in view was from the end of the list, before new items came in above it. */
  const fromEnd = useRef<number>(null)
  useLayoutEffect(() => {
    currentKey.current = resetKey
  }, [resetKey])
  useLayoutEffect(() => {
    const element = scroller()
    if (element && fromEnd.current !== null)
      element.scrollTop = element.scrollHeight - fromEnd.current
    fromEnd.current = null
  }, [list.items])

  /** Takes over what the first page holds by now. The items in view stay in their place. */
  const catchUp = useStableCallback(async () => {
    await allSent()
    const { size = 20, idOf } = options
    const known = asLeft().items
    const { signal } = new AbortController()
    const answer = await fetchPage({ page: 1, size, signal }).catch(failureOf)
    if (!answer.success || currentKey.current !== resetKey) return
    // Changed while the answer was on its way, which may not know of that.
    if (asLeft().items !== known) return catchUp()
    const rows = answer.data ?? []
    const hasOlder = inferHasMoreFromListResponse(answer, answer.rows ?? rows.length, size)
    const items = hasOlder ? withFirstPage(known, rows, idOf) : rows
    // More than a page is new: there may be others between these and the list.
    if (!items) return void refresh()
    const { scrollTop = 0, scrollHeight = 0 } = scroller() ?? {}
    if (scrollTop > AT_TOP_PX && items.length > known.length)
      fromEnd.current = scrollHeight - scrollTop
    setItems(() => items)
  })
  useEffect(() => {
    if (left && !staysAsLeft) catchUp()
  }, [left, staysAsLeft, catchUp])

  return { ...list, end, catchUp, keptAt: left?.savedAt, marksOf: left?.marksOf }
}

export type KeptList<T> = ReturnType<typeof useKeptList<T>>
