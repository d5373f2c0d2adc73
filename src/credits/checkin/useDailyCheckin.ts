import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { CANCELLED, type ApiResponse } from '#/core/http/apiResponse'
import { sameUser } from '#/core/session/currentUser'
import { useSignInGate } from '#/core/session/useSignInGate'
import { useTexts } from '#/core/language/texts'
import { useBusy } from '#/core/requests/useBusy'
import { confirm, toast } from '#/ui/feedback'
import { checkinApi, type CheckinResult } from './checkinApi'
import { nextStep, noCalendar, readCalendar, rewardOf } from './checkinCalendar'

/** The calendar of one person, read at each opening; today is checked in by itself, once for each. */
export function useDailyCheckin(open: boolean) {
  const t = useTexts('dailyCheckin')
  const [calendar, setCalendar] = useState(noCalendar)
  const signedIn = useSignInGate()
  const [busy, during] = useBusy()
  const [last, setLast] = useState({ open: false, isLoading: false })
  if (open !== last.open) setLast({ open, isLoading: open })
  const asked = useRef(0)
  const answered = useRef(0)

  const failedWith = useCallback((answer: ApiResponse, message: string) => {
    if (answer.error?.code !== CANCELLED) toast.error(answer.error?.message || message)
  }, [])

  const load = async (signal?: AbortSignal) => {
    const order = ++asked.current
    const answers = await Promise.all([checkinApi.calendar(signal), checkinApi.rules(signal)])
    const [days, rules] = answers
    if (signal?.aborted || answers.some(({ error }) => error?.code === CANCELLED)) return
    if (!days.success || !days.data) return failedWith(days, t('errors.loadFailed'))
    // A calendar from before a check-in must not replace the one from after it.
    if (order < answered.current) return
    answered.current = order
    // The backend counts the days, and a phone's clock may be wrong by one.
    const now = new Date(Date.parse(days.meta?.timestamp ?? '') || Date.now())
    setCalendar(readCalendar(days.data, (rules.success && rules.data?.rules) || [], now))
  }

  const send = (call: () => Promise<ApiResponse<CheckinResult>>, isMakeUp: boolean) =>
    during(async () => {
      const isSameUser = sameUser()
      const answer = await call()
      if (!isSameUser()) return
      const { success, data } = answer
      if (!success || !data?.success) {
        const otherwise = isMakeUp ? t('errors.repairFailed') : t('errors.signFailed')
        // It may have arrived, or have been done in another tab before.
        void load()
        return failedWith(answer, data?.message || otherwise)
      }
      const { kind, ...values } = rewardOf(data, calendar, isMakeUp)
      void confirm({
        title: t(`modal.${kind}Title`, values),
        content: t(`modal.${kind}Content`, values),
        okText: t('modal.acknowledge'),
      })
      await load()
    })

  const step = nextStep(calendar)
  const { today, yesterday } = calendar
  const sign = async () => {
    if (today) await send(checkinApi.sign, false)
  }
  const act = async () => {
    if (!signedIn()) return
    if (step === 'makeUp') await send(() => checkinApi.makeUp(yesterday!.date), true)
    // Without a calendar the day is not known; once it is, it is checked in by itself.
    else if (!today) await during(() => load())
    else if (step === 'sign') await sign()
  }

  const hasSignedItself = useRef(false)
  const begin = useEffectEvent(async (signal: AbortSignal) => {
    hasSignedItself.current = false
    await load(signal)
    if (!signal.aborted) setLast({ open: true, isLoading: false })
  })
  useEffect(() => {
    if (!open) return
    const opening = new AbortController()
    void begin(opening.signal)
    return () => opening.abort()
  }, [open])

  const mayCheckIn = last.open && !last.isLoading && !busy && today !== undefined && !today.signed
  const signByItself = useEffectEvent(() => {
    if (hasSignedItself.current) return
    hasSignedItself.current = true
    void sign()
  })
  useEffect(() => {
    if (mayCheckIn) signByItself()
  }, [mayCheckIn])

  return { calendar, step, act, busy, isLoading: last.isLoading && calendar === noCalendar }
}
