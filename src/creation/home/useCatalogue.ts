import { useCallback, useState } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import type { CallOptions } from '#/core/http/http'
import { safeSession } from '#/core/safeStorage'
import { getAiToolCategories, getCategories } from '#/data/ai-tools/aiToolApi'
import type { AiToolCategory, CorePlayCategory } from '#/data/ai-tools/toolTypes'

const VALID_MS = 30 * 60_000

/** A list that the creation home asks the backend for once in a browsing session. */
interface Catalogue<T> {
  storageKey: string
  request: (options: CallOptions) => Promise<ApiResponse<T[]>>
  /** An answer that fails takes away what is shown. */
  emptiesOnFailure?: boolean
  /** The last answer. Without an expiry: it goes with the document. */
  memory?: T[]
}

export const corePlayCatalogue: Catalogue<CorePlayCategory> = {
  storageKey: 'mivo_creation_home_v1_core',
  request: (options) => getCategories(undefined, options),
  emptiesOnFailure: true,
}

export const templateCatalogue: Catalogue<AiToolCategory> = {
  storageKey: 'mivo_creation_home_v1_categories',
  request: (options) => getAiToolCategories(true, 20, options),
}

/** The records of a list, whoever wrote it; nothing for anything else. */
const readList = <T>(data: unknown): T[] | undefined =>
  Array.isArray(data) ? (data as (T | null)[]).filter((record) => record !== null) : undefined

/** What an earlier document of this session has loaded. */
function storedList<T>({ storageKey }: Catalogue<T>): T[] | undefined {
  const stored = safeSession.getJson(storageKey) as { savedAt?: unknown; data?: unknown } | null
  if (!stored) return undefined
  const age = Math.abs(Date.now() - Number(stored.savedAt || -Infinity))
  if (!(age <= VALID_MS)) {
    safeSession.remove(storageKey)
    return undefined
  }
  const list = readList<T>(stored.data)
  return list?.length ? list : undefined
}

interface LoadOptions {
  /** Past both copies, to the backend. */
  force?: boolean
  signal?: AbortSignal
}

export function useCatalogue<T>(catalogue: Catalogue<T>) {
  const [list, setList] = useState(catalogue.memory ?? [])
  const [loading, setLoading] = useState(!catalogue.memory)

  const load = useCallback(
    async ({ force = false, signal }: LoadOptions) => {
      if (signal?.aborted) return
      if (force) safeSession.remove(catalogue.storageKey)
      else catalogue.memory ??= storedList(catalogue)
      if (force || !catalogue.memory) {
        setLoading(true)
        const answer = await catalogue.request({ signal })
        if (signal?.aborted) return
        const data = answer.success ? readList<T>(answer.data) : undefined
        if (data) {
          catalogue.memory = data
          safeSession.setJson(catalogue.storageKey, { savedAt: Date.now(), data })
          setList(data)
        } else if (catalogue.emptiesOnFailure) {
          setList([])
        }
      } else {
        setList(catalogue.memory)
      }
      setLoading(false)
    },
    [catalogue],
  )
  return { list, loading, load }
}
