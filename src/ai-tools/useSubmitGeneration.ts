import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import type { AiGenerationCreateRequest } from '#/data/generations/generationTypes'
import { orderGeneration } from '#/data/generations/orderGeneration'
import { execGTagEvent } from '#/data/tracking/analyticsTag'
import { usePageCovered } from '#/navigation/pageCover'
import { showFailure, toast } from '#/ui/feedback'

/**
 * Starts a generation and leads to the task list: `const [submitting, submit] = useSubmitGeneration()`.
 * One request at a time; after a success it stays busy until the page is gone, so that nobody pays
 * twice. Where one page serves several forms, `form` names the one that is shown: its order keeps
 * no other busy, and leads nobody away from another.
 */
export function useSubmitGeneration(form = '') {
  const locale = useLocale()
  const t = useTexts('creation.aiTool')
  const navigate = useNavigate()
  const isCovered = usePageCovered()
  const [orders, setOrders] = useState<ReadonlyMap<string, 'sent' | 'taken'>>(new Map())
  const sent = useRef(new Set<string>())
  const shown = useRef(form)
  useLayoutEffect(() => {
    shown.current = form
  }, [form])

  // Whoever has gone elsewhere meanwhile stays there; from a post that lies over the page, the way
  // leads on when they are back.
  const isTaken = orders.get(form) === 'taken'
  useEffect(() => {
    if (isTaken && !isCovered) void navigate(localePath(locale, '/creation/tasks'))
  }, [isTaken, isCovered, navigate, locale])

  const submit = async (request: Omit<AiGenerationCreateRequest, 'auditStatus'>) => {
    if (sent.current.has(form)) return
    sent.current.add(form)
    const note = (state: 'sent' | 'taken') => setOrders((all) => new Map([...all, [form, state]]))
    note('sent')
    const answer = await orderGeneration({ auditStatus: 'pending', ...request })
    execGTagEvent('generation_click', {
      toolID: request.toolID,
      result: answer.success ? 'success' : 'fail',
      error_code: answer.success ? null : answer.error?.code,
    })
    // Also after a refusal: the backend may know of other coins than this page.
    void refreshCreditsBalanceFromApi(true)
    if (answer.success) toast.success(t('submitSuccess'))
    else showFailure(answer, t('submitFailedRetry'))
    if (answer.success && shown.current === form) return note('taken')
    sent.current.delete(form)
    setOrders((all) => new Map([...all].filter(([name]) => name !== form)))
  }
  return [orders.has(form), submit] as const
}
