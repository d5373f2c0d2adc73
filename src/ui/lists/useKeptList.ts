import { useLayoutEffect, useRef } from 'react'
import {
  usePagedList,
  type FetchPage,
  type PagedList,
  type PagedListOptions,
} from '#/core/requests/usePagedList'
import { useLeaving, useReturn } from '#/navigation/handoff/useReturn'
import { restoreScroll } from './restoreScroll'

interface ListAsLeft<T> {
  list: ReturnType<PagedList<T>['asLeft']>
  /** How far it was scrolled. */
  top: number
}

export interface KeptListOptions<T> extends Omit<PagedListOptions<T>, 'saved'> {
  /** A value that changes with the list's content, such as the balance: the list then loads anew. */
  version?: unknown
}

/**
 * `usePagedList` for a screen from which people go elsewhere: when they step back, the list and its
 * scroll place are as they left them, without a request. `PagedItems` has to draw it. Give `keptAt`
 * to `usePostMarks` and the like: they add what was liked or followed meanwhile.
 */
export function useKeptList<T>(
  fetchPage: FetchPage<T>,
  resetKey: string | null,
  { version = '', ...options }: KeptListOptions<T> = {},
) {
  const key = resetKey && JSON.stringify([resetKey, version])
  const left = useReturn<ListAsLeft<T>>(key)
  const list = usePagedList(fetchPage, resetKey, { ...options, saved: left?.list })
  /** An element under the items; null while none are shown. */
  const end = useRef<HTMLElement>(null)
  const scroller = () => end.current?.closest('.overflow-y-auto')

  const { asLeft } = list
  useLeaving(key, () => {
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
  return { ...list, end, keptAt: left?.savedAt }
}

export type KeptList<T> = ReturnType<typeof useKeptList<T>>
