import { getAs } from '#/core/http/getAs'
import { listReader, recordReader } from '#/core/readRecord'
import { useAnswer } from '#/core/requests/useAnswer'
import { whenIdle } from '#/core/whenIdle'
import { hasTarget, type CategoryEntry } from './categoryRows'

const LISTS = '/categories?scope=hotTools&scope=hotAIToolCategory&size=100'

const readEntries = listReader(
  recordReader<CategoryEntry>({
    texts: ['scope', 'targetType', 'targetId', 'description'],
    addresses: ['targetUrl'],
    counts: ['sortWeight'],
  }),
)

/** The two lists below the main destinations, read once the page has settled. */
export function useHotLists(locale: string) {
  const { data, loading } = useAnswer(
    async (signal) => {
      await new Promise<void>((idle) => void whenIdle(idle, 2000, 400))
      return getAs(readEntries, LISTS, undefined, { signal })
    },
    locale,
    // In another language they stay, should the new ones not come.
    (before) => before,
  )
  const entries = (data ?? []).filter(hasTarget)
  entries.sort((a, b) => a.sortWeight - b.sortWeight)
  return {
    loading,
    hotTools: entries.filter((entry) => entry.scope === 'hotTools'),
    hotTemplates: entries.filter((entry) => entry.scope === 'hotAIToolCategory'),
  }
}
