/*
 * Loads the lists of the creation home and keeps two copies of each: one in the module for the
 * life of the document, one in session storage for 30 minutes. The hook starts from the first, and
 * its load function goes on to the second and then to the backend. The source objects are shared
 * by all components that use them and are changed in place.
 */
import { useCallback, useState } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import type { CallOptions } from '#/core/http/http'
import { useRenewal } from '#/core/session/useRenewal'
import { safeSession } from '#/core/safeStorage'
import type { Reader } from '#/core/readRecord'
import { getAiToolCategories, getCategories } from '#/data/ai-tools/aiToolApi'
import { readCategories, readCorePlays } from '#/data/ai-tools/toolReaders'
import type { AiToolCategory, CorePlayCategory } from '#/data/ai-tools/toolTypes'

const VALID_MS = 30 * 60_000

/** A list that the creation home asks the backend for once in a browsing session. */
interface HomeList<T> {
  storageKey: string
  read: Reader<T[]>
  request: (options: CallOptions) => Promise<ApiResponse<T[]>>
  /** An answer that fails takes away what is shown. */
  emptiesOnFailure?: boolean
  /** The last answer. Without an expiry: it goes with the document. */
  memory?: T[]
}

export const corePlayList: HomeList<CorePlayCategory> = {
  storageKey: 'mivo_creation_home_v1_core',
  read: readCorePlays,
  request: (options) => getCategories(undefined, options),
  emptiesOnFailure: true,
}

export const templateList: HomeList<AiToolCategory> = {
  storageKey: 'mivo_creation_home_v1_categories',
  read: readCategories,
  request: (options) => getAiToolCategories(true, 20, options),
}

/** What an earlier document of this session has loaded. */
function storedList<T>({ storageKey, read }: HomeList<T>): T[] | undefined {
  const stored = safeSession.getJson(storageKey) as { savedAt?: unknown; data?: unknown } | null
  if (!stored) return undefined
  // A missing time becomes -Infinity and so an infinite age. Math.abs lets a time too far in the
  // future expire as well.
  const age = Math.abs(Date.now() - Number(stored.savedAt || -Infinity))
  // Negated on purpose of NaN: an unreadable time fails the comparison and counts as expired.
  if (!(age <= VALID_MS)) {
    safeSession.remove(storageKey)
    return undefined
  }
  const list = read(stored.data)
  // An empty list counts as none here, so a new document asks the backend again.
  return list?.length ? list : undefined
}

interface LoadOptions {
  /** Past both copies, to the backend. */
  force?: boolean
  signal?: AbortSignal
}

export function useHomeList<T>(source: HomeList<T>) {
  const [list, setList] = useState(source.memory ?? [])
  const [loading, setLoading] = useState(!source.memory)

  const load = useCallback(
    async ({ force = false, signal }: LoadOptions) => {
      if (signal?.aborted) return
      // The copy in memory stays until a new answer replaces it.
      if (force) safeSession.remove(source.storageKey)
      else source.memory ??= storedList(source)
      if (force || !source.memory) {
        setLoading(true)
        const { data } = await source.request({ signal })
        // After an abort neither the copies nor the state are touched, loading included.
        if (signal?.aborted) return
        // An empty array is truthy, so it is kept as an answer; only missing data counts as a
        // failure.
        if (data) {
          source.memory = data
          safeSession.setJson(source.storageKey, { savedAt: Date.now(), data })
          setList(data)
        } else if (source.emptiesOnFailure) {
          setList([])
        }
      } else {
        setList(source.memory)
      }
      setLoading(false)
    },
    [source],
  )
  useRenewal(() => {
    // A list that is there or on its way is not asked for again.
    if (!source.memory && !loading) void load({})
  })
  return { list, loading, load }
}
