import { failure } from '#/core/http/apiResponse'
import { useLocale } from '#/core/language/locale'
import { safeLocal } from '#/core/safeStorage'
import { useAnswer } from '#/core/requests/useAnswer'
import { getAiToolCategories } from '#/data/ai-tools/aiToolApi'
import { activeOnly } from '#/data/ai-tools/toolReaders'
import type { AiToolCategory } from '#/data/ai-tools/toolTypes'

/** The tabs of the tool list. Those of the last visit stand at once, until the answer comes. */
export function useToolCategories() {
  const locale = useLocale()
  const cacheKey = `creation-tools-categories-cache:${locale}`
  const { data, loading, error, reload, setData } = useAnswer(
    async (signal) => {
      const answer = await getAiToolCategories(false, 20, { signal })
      if (!answer.success) return answer
      if (!answer.data) return failure(500, '')
      const list = activeOnly(answer.data)
      safeLocal.setJson(cacheKey, list)
      return { ...answer, data: list }
    },
    locale,
    () => activeOnly(safeLocal.getJson(cacheKey) as AiToolCategory[] | null),
  )
  return {
    list: (!error && data) || [],
    loading,
    error,
    retry() {
      // What could not be confirmed does not come back.
      setData(() => [])
      reload()
    },
  }
}
