import { useEffect, useState } from 'react'
import { useLocale } from '#/core/locale'
import { useTexts } from '#/core/texts'
import { getAiToolById } from '#/data/ai-tools/aiToolApi'
import type { AiTool } from '#/data/ai-tools/toolTypes'
import { execGTagEvent } from '#/data/tracking/analyticsTag'

interface Answer {
  /** What was asked for. */
  request: string
  error: string
}

/**
 * The tool that the page asks for. An earlier one stays until the next has arrived, but only while
 * `isReady` may it be used.
 */
export function useAiTool(id: string, given?: AiTool) {
  const locale = useLocale()
  const t = useTexts('creation.aiTool')
  const [loaded, setLoaded] = useState<AiTool | null>(null)
  const [answer, setAnswer] = useState<Answer | null>(null)
  const [attempt, setAttempt] = useState(0)
  const request = `${id} ${locale} ${attempt}`

  useEffect(() => {
    if (given) return
    let isCurrent = true
    void getAiToolById(id).then(({ success, data, error }) => {
      if (!isCurrent) return
      if (success && data) {
        // The id that was asked for: in an answer, a number of this length may have lost digits.
        setLoaded({ ...data, id })
        execGTagEvent('tools', { toolID: id, category: data.categoryID })
      }
      const failure = error?.message || t('toolConfigLoadFailed')
      setAnswer({ request, error: success && data ? '' : failure })
    })
    return () => {
      isCurrent = false
    }
  }, [id, given, request, t])

  const tool = given ?? loaded
  const isLoading = !given && answer?.request !== request
  const failure = isLoading || given ? '' : answer!.error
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
    retry: () => setAttempt((count) => count + 1),
  }
}
