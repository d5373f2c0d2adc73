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
  /** Changes when there is more in the list than was left: who comes back then gets a new one. */
  version?: unknown
}

/**
 * `usePagedList` for a screen that others are opened from: who steps back finds the list and the
 * place as they were, without a request. Draw it with `PagedItems`. `keptAt` is for those who keep
 * its records up to date: `usePostMarks` and its like.
 */
export function useKeptList<T>(
  fetchPage: FetchPage<T>,
  resetKey: string | null,
  { version = '', ...options }: KeptListOptions<T> = {},
) {
  const key = resetKey && JSON.stringify([resetKey, version])
  const left = useReturn<ListAsLeft<T>>(key)
  const list = usePagedList(fetchPage, resetKey, { ...options, saved: left?.list })
  /** Stands under the items, where there are any in view. */
  const end = useRef<HTMLElement>(null)
  const scroller = () => end.current?.closest('.overflow-y-auto')

  const { asLeft } = list
  useLeaving(key, () => {
    const top = scroller()?.scrollTop
    // Read when it is wanted: an answer may come late, to a deletion for one.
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
