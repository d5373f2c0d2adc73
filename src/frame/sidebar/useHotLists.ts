import { useEffect, useState } from 'react'
import { get } from '#/core/http/http'
import { whenIdle } from '#/core/whenIdle'
import type { CategoryEntry } from './categoryRows'

const LISTS = '/categories?scope=hotTools&scope=hotAIToolCategory&size=100'

/** The two lists below the main destinations, read once the page has settled. */
export function useHotLists(locale: string) {
  const [entries, setEntries] = useState<CategoryEntry[]>([])
  const [loading, setLoading] = useState(true)

  useEffect(() => {
    const abort = new AbortController()
    const load = async () => {
      setLoading(true)
      const answer = await get<CategoryEntry[]>(LISTS, undefined, { signal: abort.signal })
      if (abort.signal.aborted) return
      if (answer.success && Array.isArray(answer.data)) {
        setEntries(answer.data.filter(Boolean).sort((a, b) => a.sortWeight - b.sortWeight))
      }
      setLoading(false)
    }
    const cancelStart = whenIdle(() => void load(), 2000, 400)
    return () => {
      cancelStart()
      abort.abort()
    }
  }, [locale])

  return {
    loading,
    hotTools: entries.filter((entry) => entry.scope === 'hotTools'),
    hotTemplates: entries.filter((entry) => entry.scope === 'hotAIToolCategory'),
  }
}
