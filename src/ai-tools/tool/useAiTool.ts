import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { useAnswer } from '#/core/requests/useAnswer'
import { getAiToolById } from '#/data/ai-tools/aiToolApi'
import type { AiTool } from '#/data/ai-tools/toolTypes'
import { execGTagEvent } from '#/data/tracking/analyticsTag'

/**
 * The tool that the page asks for. An earlier one stays until the next has arrived, but only while
 * `isReady` may it be used.
 */
export function useAiTool(id: string, given?: AiTool) {
  const locale = useLocale()
  const t = useTexts('creation.aiTool')
  const { data, loading, error, reload } = useAnswer<AiTool>(
    async (signal) => {
      const answer = await getAiToolById(id)
      if (!answer.success || !answer.data) return { ...answer, success: false }
      if (!signal.aborted) {
        execGTagEvent('tools', { toolID: id, category: answer.data.categoryID })
      }
      // The id that was asked for: in an answer, a number of this length may have lost digits.
      return { ...answer, data: { ...answer.data, id } }
    },
    given ? null : `${id} ${locale}`,
    (before) => before,
  )

  const tool = given ?? data
  const isLoading = !given && loading
  const failure = error ? error.message || t('toolConfigLoadFailed') : ''
  const isReady = !isLoading && !failure
  const hasForm = Array.isArray(tool?.uiConfig?.fields)
  return {
    tool,
    isLoading,
    isReady,
    /** Why the tool has not come; `retry` asks again. */
    failure,
    /** Why there is nothing to fill in. */
    note: isReady && !hasForm ? t('paramsNotConfigured') : '',
    retry: reload,
  }
}
