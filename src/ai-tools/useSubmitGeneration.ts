import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { createStore, useStore } from 'zustand'
import { isInDoubt } from '#/core/http/apiResponse'
import { localePath, useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { sameOwner } from '#/core/session/currentUser'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import type { AiGenerationCreateRequest } from '#/data/generations/generationTypes'
import { orderGeneration } from '#/data/generations/orderGeneration'
import { execGTagEvent } from '#/data/tracking/analyticsTag'
import { usePageCovered } from '#/navigation/pageCover'
import { showFailure, toast } from '#/ui/feedback'

/** Nothing once an order was refused, or its form was left. */
type Stage = 'sent' | 'taken' | 'unsure' | undefined

/**
 * Starts a generation and leads to the task list: `const { submitting, submit } = useSubmitGeneration()`.
 * One request at a time; after a success it stays busy until the page is gone, so that nobody pays
 * twice. Where one page serves several forms, `form` names the one that is shown: its order keeps
 * no other busy, and leads nobody away from another.
 */
export function useSubmitGeneration(form = '') {
  const locale = useLocale()
  const t = useTexts('creation.aiTool')
  const navigate = useNavigate()
  const isCovered = usePageCovered()
  const [orders] = useState(() => createStore<Record<string, Stage>>(() => ({})))
  const stage = useStore(orders, (all) => all[form])
  const shown = useRef(form)
  useLayoutEffect(() => {
    shown.current = form
    // Forgotten when another form is shown: coming back to this one must not lead to the tasks.
    return () => {
      if (orders.getState()[form] === 'taken') orders.setState({ [form]: undefined })
    }
  }, [form, orders])

  // Only a page in view leads on to the tasks. One that is covered by a post does so when the post is
  // closed.
  const isTaken = stage === 'taken'
  useEffect(() => {
    if (isTaken && !isCovered) void navigate(localePath(locale, '/creation/tasks'))
  }, [isTaken, isCovered, navigate, locale])

  const submit = async (request: Omit<AiGenerationCreateRequest, 'auditStatus'>) => {
    const note = (next: Stage) => orders.setState({ [form]: next })
    const now = orders.getState()[form]
    if (now === 'sent' || now === 'taken') return
    note('sent')
    const isSameOwner = sameOwner()
    const answer = await orderGeneration({ auditStatus: 'pending', ...request })
    execGTagEvent('generation_click', {
      toolID: request.toolID,
      result: answer.success ? 'success' : 'fail',
      error_code: answer.success ? null : answer.error?.code,
    })
    if (!isSameOwner()) return note(undefined)
    // Also after a refusal: the backend may know of other coins than this page.
    void refreshCreditsBalanceFromApi(true)
    if (answer.success) toast.success(t('submitSuccess'))
    else showFailure(answer, t('submitFailedRetry'))
    if (isInDoubt(answer)) note('unsure')
    else note(answer.success && shown.current === form ? 'taken' : undefined)
  }
  return {
    submitting: stage === 'sent' || stage === 'taken',
    /** The last order may have arrived, and have been paid, although nobody has heard of it. */
    isUnsure: stage === 'unsure',
    submit,
  }
}
