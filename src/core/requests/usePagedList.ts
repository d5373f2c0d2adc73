import { useLayoutEffect, useState } from 'react'
import { createStore, useStore } from 'zustand'
import { errorOf, failureOf, type ApiError, type ApiResponse } from '#/core/http/apiResponse'
import { sameUser } from '#/core/session/currentUser'
import { useRenewal } from '#/core/session/useRenewal'
import { wait } from '#/core/wait'
import { mergeById, replaceById } from './mergeById'

export interface PageRequest {
  page: number
  size: number
  /** Aborted by a newer request, by another list and when the screen goes away. */
  signal: AbortSignal
}

export interface PagedState<T> {
  items: T[]
  /** A page is under way; with no items yet it is the first one. */
  loading: boolean
  /** Why the last page failed. Nothing loads by itself until `loadMore` or `reload` is called. */
  error: ApiError | null
  hasMore: boolean
  /** The server's count of all items, followed through `setItems`; 0 where it gives none. */
  total: number
  nextPage: number
}

export interface PagedListOptions<T> {
  /** 20 unless given. */
  size?: number
  idOf?: (item: T) => unknown
  /** Where `has_next`, else a full page, is not the rule. */
  hasMore?: (answer: ApiResponse<T[]>, items: T[]) => boolean
  /** A list kept from an earlier visit: shown as it was, without a request, under the first key. */
  saved?: Partial<PagedState<T>> | null
  /** An item that comes again takes the place of its forerunner; else the first one stays. */
  replacesKnown?: boolean
  /** Told why a refresh failed, where the list in view stays as it was. */
  onRefreshFailed?: (error: ApiError) => void
  /** Still in `items`, but no longer in the server's list: a favourite taken back, which may return. */
  isGone?: (item: T) => boolean
}

/** The list goes on where the server says so; where it says nothing, after every full page. */
export function inferHasMoreFromListResponse(
  { success, meta }: ApiResponse,
  itemCount: number,
  pageSize: number,
): boolean {
  const hasNext: unknown = meta?.pagination?.has_next
  return success && (typeof hasNext === 'boolean' ? hasNext : itemCount >= pageSize)
}

const fresh = { items: [], loading: true, error: null, hasMore: true, total: 0, nextPage: 1 }

/** The pause after a page without a new item; twice as long after each further one. */
const FIRST_REST_MS = 500

export type FetchPage<T> = (request: PageRequest) => Promise<ApiResponse<T[]>>

function createPagedList<T>(saved?: Partial<PagedState<T>> | null) {
  const asSaved = (state: Partial<PagedState<T>>) => ({ ...fresh, ...state, loading: false })
  const store = createStore<PagedState<T>>(() => (saved ? asSaved(saved) : fresh))
  let running = new AbortController()
  let hasBegun = false
  let restMs = 0
  let restsUntil = 0
  let listedAtLastPage = 0

  /** How many of the items the server still lists. */
  const countListed = () => {
    const { isGone } = list.source.options
    const { items } = store.getState()
    return isGone ? items.filter((item) => !isGone(item)).length : items.length
  }
  /** After a deletion the server's later items move up, so the next page is an earlier one. */
  const pageToAsk = () => {
    const { size = 20 } = list.source.options
    const gone = Math.max(0, listedAtLastPage - countListed())
    return Math.max(1, store.getState().nextPage - Math.ceil(gone / size))
  }

  const list = {
    store,
    /** The caller's newest function and options: a change of them alone loads nothing. */
    source: {} as { fetchPage: FetchPage<T>; options: PagedListOptions<T> },

    /** "refresh" reads the first page anew while the items stay in view. */
    async load(what: 'first' | 'refresh' | 'next'): Promise<void> {
      running.abort()
      const { signal } = (running = new AbortController())
      const before = store.getState()
      store.setState({ loading: true, error: null })
      // After a page without a new item the end of the list is still in view, and asks again at once.
      const restLeft = what === 'next' && !before.error ? restsUntil - Date.now() : 0
      if (restLeft > 0) await wait(restLeft, signal)
      if (signal.aborted) return
      const page = what === 'next' ? pageToAsk() : 1
      const listedBefore = countListed()
      const { fetchPage, options } = list.source
      const { size = 20, idOf, replacesKnown, onRefreshFailed } = options
      const isSameUser = sameUser()
      const answer = await fetchPage({ page, size, signal }).catch(failureOf)
      if (signal.aborted) return
      if (!answer.success) {
        const error = errorOf(answer)
        const isInView = before.items.length > 0 || !before.loading
        const isKept = what === 'refresh' && onRefreshFailed && isInView
        store.setState({ loading: false, error: isKept ? before.error : error })
        if (isKept) onRefreshFailed(error)
        return
      }
      // Deleted while it was on its way: it may still hold that item, or miss what has moved up.
      // It may also be an answer for somebody who has only signed in since.
      if (countListed() < listedBefore || !isSameUser()) return list.load(what)
      const rows = Array.isArray(answer.data) ? answer.data : []
      const merge = replacesKnown ? replaceById : mergeById
      const known = what === 'next' ? store.getState().items : []
      const items = merge(known, rows, idOf)
      restMs = items.length > known.length ? 0 : restMs * 2 || FIRST_REST_MS
      restsUntil = Date.now() + restMs
      const { page: answered, total } = answer.meta?.pagination ?? {}
      store.setState({
        items,
        loading: false,
        hasMore:
          options.hasMore?.(answer, items) ??
          inferHasMoreFromListResponse(answer, answer.rows ?? rows.length, size),
        total: Number(total) || 0,
        nextPage: (Number(answered) || page) + 1,
      })
      listedAtLastPage = countListed()
    },

    /** Starts over under another key. Only the first one finds a saved list. */
    begin() {
      const saved = hasBegun ? null : list.source.options.saved
      hasBegun = true
      if (!saved) void list.actions.reload()
      else if (store.getState().loading) store.setState(asSaved(saved))
      listedAtLastPage = countListed()
    },
    stop: () => running.abort(),
    clear: () => store.setState(fresh),

    actions: {
      /** The next page, or once more the one that failed. */
      loadMore: async () => {
        const { loading, hasMore, error } = store.getState()
        if (!loading && (hasMore || error)) await list.load('next')
      },
      /** Starts over with an empty list. */
      reload: () => {
        list.clear()
        return list.load('first')
      },
      /** Reads the first page anew while the list stays in view. */
      refresh: () => list.load('refresh'),
      /** What to pass as `saved` when the user comes back to the list. */
      asLeft() {
        const { items, hasMore, total } = store.getState()
        return { items, hasMore, total, nextPage: pageToAsk() }
      },
      /** Changes what is shown; `total` follows the number of items unless it is given. */
      setItems(change: (items: T[], total: number) => T[], given?: number) {
        const state = store.getState()
        const items = change(state.items, state.total)
        const grown = state.total + items.length - state.items.length
        const total = given ?? Math.max(0, grown)
        if (items === state.items && total === state.total) return
        const isShorter = items.length < state.items.length
        store.setState({
          items,
          total,
          // A list that is filled by its screen no longer shows that its first page failed.
          error: !state.items.length && items.length ? null : state.error,
        })
        // Nothing is left in view to scroll on from, while the server has, or may have, more.
        const mayHaveMore = state.hasMore && (total > 0 || !state.total)
        if (isShorter && !items.length && mayHaveMore && !state.loading) void list.load('first')
      },
    },
  }
  return list
}

/**
 * A list that the server gives page by page. It starts over whenever `resetKey` changes (filter,
 * tab, the person whose list it is) and waits while the key is null, because the session or the
 * address is not known yet. The newest request wins. A page that has failed is asked for again once
 * somebody has signed in.
 */
export function usePagedList<T>(
  fetchPage: FetchPage<T>,
  resetKey: string | null,
  options: PagedListOptions<T> = {},
) {
  const [list] = useState(() => createPagedList<T>(resetKey === null ? null : options.saved))
  useLayoutEffect(() => {
    list.source = { fetchPage, options }
  })
  // Before the next drawing, so that nobody sees the old items under the new filter.
  useLayoutEffect(() => {
    if (resetKey === null) list.clear()
    else list.begin()
    return list.stop
  }, [list, resetKey])
  const state = useStore(list.store)
  useRenewal(() => state.error && void list.actions.loadMore())
  return { ...state, ...list.actions }
}

export type PagedList<T> = ReturnType<typeof usePagedList<T>>
