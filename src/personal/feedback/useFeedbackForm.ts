import { useEffect, useEffectEvent, useState } from 'react'
import { useSearchParams } from 'react-router'
import { cutText } from '#/core/format/cutText'
import { useLocale } from '#/core/language/locale'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useSignInGate } from '#/core/session/useSignInGate'
import { useBusy } from '#/core/requests/useBusy'
import { getRechargeOrderStatusCopy } from '#/credits/orderTexts'
import {
  buildUnpaidOrderFeedbackContent,
  isUnpaidOrderFeedbackPrefill,
} from '#/credits/unpaidOrderFeedback'
import { getRechargePendingOrderRecord } from '#/data/credits/rechargePendingOrder'
import { sendFeedback, type FeedbackType } from '#/data/feedback/feedbackApi'
import { showFailure, toast } from '#/ui/feedback'
import { buildFeedbackClientInfo } from './buildFeedbackClientInfo'
import { useFeedbackPictures } from './useFeedbackPictures'

export const MAX_DETAIL = 500

interface Events {
  onPrefilled: () => void
  onSent: () => void
}

export function useFeedbackForm({ onPrefilled, onSent }: Events) {
  const signedIn = useSignInGate()
  const [type, setType] = useState<FeedbackType>('suggestion')
  const [detail, setAnyDetail] = useState('')
  const pictures = useFeedbackPictures()
  const [isSubmitting, run] = useBusy()
  const [asksForPicture, setAsksForPicture] = useState(false)

  const setDetail = (text: string) => setAnyDetail(cutText(text, MAX_DETAIL))
  const canSubmit = !isSubmitting && !pictures.uploading && detail.trim() !== ''

  useUnpaidOrder((content) => {
    // What somebody has written themselves says it better.
    if (detail.trim()) return
    setDetail(content)
    setType('complaint')
    onPrefilled()
  })

  const send = () =>
    run(async () => {
      if (!canSubmit || !signedIn()) return
      setAsksForPicture(false)
      const answer = await sendFeedback({
        feedbackType: type,
        feedbackDetail: detail.trim(),
        urls: pictures.urls,
        clientInfo: await buildFeedbackClientInfo(),
      })
      if (!answer.success) return showFailure(answer, '提交失败，请稍后重试')
      setDetail('')
      setType('suggestion')
      pictures.clear()
      toast.success('提交成功')
      onSent()
    })

  const submit = () => {
    if (!canSubmit || !signedIn()) return
    if (pictures.urls.length) void send()
    else setAsksForPicture(true)
  }

  return {
    type,
    setType,
    detail,
    setDetail,
    pictures,
    canSubmit,
    isSubmitting,
    submit,
    /** Pictures help so much that a report without any is sent only when asked for twice. */
    asksForPicture,
    submitWithoutPicture: () => void send(),
    closeHint: () => setAsksForPicture(false),
  }
}

/** Gives the complaint about an order that was paid in vain, once, where the address asks for it. */
function useUnpaidOrder(onFound: (content: string) => void) {
  const locale = useLocale()
  const [query] = useSearchParams()
  const userId = useCurrentUserId()
  const wanted = isUnpaidOrderFeedbackPrefill(query.get('prefill'))
  const [isDone, setDone] = useState(false)

  const give = useEffectEvent(() => {
    const order = getRechargePendingOrderRecord(userId)
    if (!order) return
    setDone(true)
    onFound(buildUnpaidOrderFeedbackContent(order, getRechargeOrderStatusCopy(locale)))
  })
  useEffect(() => {
    if (wanted && !isDone) give()
  }, [wanted, isDone, userId, locale])
}
