import { useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { useIsHere } from '#/core/useIsHere'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import { createAiGeneration } from '#/data/generations/aiGenerationApi'
import type { AiGenerationCreateRequest } from '#/data/generations/generationTypes'
import { execGTagEvent } from '#/data/tracking/analyticsTag'
import { showFailure, toast } from '#/ui/feedback'

/**
 * Starts a generation and leads to the task list: `const [submitting, submit] = useSubmitGeneration()`.
 * One request at a time; after a success it stays busy until the page is gone, so that nobody pays
 * twice.
 */
export function useSubmitGeneration() {
  const locale = useLocale()
  const t = useTexts('creation.aiTool')
  const navigate = useNavigate()
  const [submitting, setSubmitting] = useState(false)
  const running = useRef(false)
  const isHere = useIsHere()

  const submit = async (request: Omit<AiGenerationCreateRequest, 'auditStatus'>) => {
    if (running.current) return
    running.current = true
    setSubmitting(true)
    const answer = await createAiGeneration({ auditStatus: 'pending', ...request })
    execGTagEvent('generation_click', {
      toolID: request.toolID,
      result: answer.success ? 'success' : 'fail',
      error_code: answer.success ? null : answer.error?.code,
    })
    if (answer.success) {
      void refreshCreditsBalanceFromApi(true)
      toast.success(t('submitSuccess'))
      if (isHere()) void navigate(localePath(locale, '/creation/tasks'))
    } else {
      showFailure(answer, t('submitFailedRetry'))
      running.current = false
      setSubmitting(false)
    }
  }
  return [submitting, submit] as const
}
