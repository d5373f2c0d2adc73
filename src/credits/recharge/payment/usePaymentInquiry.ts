import { useEffect, useState } from 'react'
import { useNavigate } from 'react-router'
import { localePath } from '#/core/language/locale'
import { currentUserId, ownerId } from '#/core/session/currentUser'
import { inTime } from '#/core/requests/inTime'
import { useBusy } from '#/core/requests/useBusy'
import { useIsHere } from '#/core/useIsHere'
import {
  askRechargeOrderStatus,
  getRechargePendingOrderPhase,
  getRechargePendingOrderRecord,
  saveRechargePendingOrderRecord,
  withRechargeOrderStatus,
} from '#/data/credits/rechargePendingOrder'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import { toast } from '#/ui/feedback'
import { getPhaseAsAnswered } from '#/credits/orders/getPhaseAsAnswered'
import { getRechargeOrderStatusCopy, getRechargeRetentionCopy } from '#/credits/orderTexts'
import { redirectToPayUrl } from './payUrl'
import { isBeingPaid, isKnownAsGivenUp, isKnownAsPaid, type PendingPayment } from './pendingPayment'
import type { RechargeCheckout, RechargePayResult } from '#/credits/recharge/useRechargeCheckout'

/** A payment page that has not opened by then may never do so. */
const PROCESSING_MS = 5000

/** Who answers that nothing is paid waits no longer than this for what the backend says. */
const PATIENCE_MS = 3000

/** Asks the backend how the order stands; null when nobody knows which one it is. */
async function askForOrder({ orderUUID, order }: PendingPayment) {
  if (!orderUUID) return null
  const owner = currentUserId()
  const { status, timestamp } = await askRechargeOrderStatus(orderUUID)
  const stored = getRechargePendingOrderRecord(owner)
  const isStored = stored?.orderUUID === orderUUID
  const known = { ...(isStored ? stored : order), orderUUID }
  const record = withRechargeOrderStatus(known, status, timestamp)
  return { owner, stored, isStored, record }
}
type OrderAnswer = NonNullable<Awaited<ReturnType<typeof askForOrder>>>

const askInTime = (payment: PendingPayment) => inTime(askForOrder(payment), PATIENCE_MS, null)

/** Keeps the answer where the order can be followed. */
function keepAnswer({ owner, stored, isStored, record }: OrderAnswer) {
  const isPaid = getRechargePendingOrderPhase(record) === 'completed'
  // No order pushes aside another one that is still being paid or followed.
  const isFollowed = isStored || (!isPaid && !stored?.open && !isBeingPaid(stored))
  if (isFollowed)
    saveRechargePendingOrderRecord(owner, { ...record, payURL: undefined, open: !isPaid })
  return { isPaid, isFollowed }
}

/** The time around the outside payment page: waiting for it, and asking afterwards how it went. */
export function usePaymentInquiry(locale: string, checkout: RechargeCheckout) {
  const { pendingPayment, submitting, cancelPayment } = checkout
  const navigate = useNavigate()
  const isHere = useIsHere()
  const [isProcessing, setProcessing] = useState(false)
  const [isChecking, during] = useBusy()
  const [isSettled, setSettled] = useState(false)
  const [isPutOff, setPutOff] = useState(false)
  const texts = () => getRechargeRetentionCopy(locale)

  useEffect(() => {
    if (!isProcessing) return
    const timer = setTimeout(() => setProcessing(false), PROCESSING_MS)
    // The browser may bring the page back as it was left: its time has stood still.
    const comeBack = ({ persisted }: PageTransitionEvent) => {
      if (persisted) setProcessing(false)
    }
    window.addEventListener('pageshow', comeBack)
    return () => {
      clearTimeout(timer)
      window.removeEventListener('pageshow', comeBack)
    }
  }, [isProcessing])

  /** Covers the page from the press of a pay button until it is paid, fails or is left. */
  async function whileProcessing(pay: () => Promise<RechargePayResult>) {
    setProcessing(true)
    const result = await pay()
    if (result !== 'redirect') setProcessing(false)
    if (result === 'instant') setSettled(true)
    return result
  }

  const tellPaid = () => {
    toast.success(getRechargeOrderStatusCopy(locale).paymentSuccessToast)
    void refreshCreditsBalanceFromApi(true)
    setSettled(true)
    cancelPayment()
  }

  /** Another tab may have paid the order since: then nobody has to pay any more. */
  function isPaidElsewhere(): boolean {
    const isPaid =
      pendingPayment !== null && isKnownAsPaid(currentUserId(), pendingPayment.orderUUID)
    if (isPaid) tellPaid()
    return isPaid
  }

  function settle(answer: OrderAnswer) {
    const { isPaid, isFollowed } = keepAnswer(answer)
    // Another user has signed in since: the payment is not theirs.
    if (ownerId() !== answer.owner) return cancelPayment()
    if (isPaid) return tellPaid()
    setSettled(true)
    cancelPayment()
    if (!isFollowed) toast.warning(texts().paymentNotCompleted)
    // The home page tells how it goes on.
    if (isHere()) void navigate(localePath(locale, '/creation'), { replace: true })
  }

  async function confirm() {
    const answer = pendingPayment && (await askForOrder(pendingPayment))
    if (answer) settle(answer)
    else toast.error(texts().paymentCheckFailed)
  }

  async function goOn() {
    if (isPaidElsewhere()) return
    // Another tab may have given it up, and even begun another one.
    if (isKnownAsGivenUp(currentUserId(), pendingPayment?.orderUUID)) cancelPayment()
    const payment = checkout.findPayment()
    if (!payment) return
    const answer = await askInTime(payment)
    if (!isHere()) return
    const phase = answer && getPhaseAsAnswered(answer.record)
    if (answer && phase === 'completed') return settle(answer)
    if (phase === 'timeout') {
      // Its payment page only says that there has to be a new order.
      cancelPayment(payment)
      toast.warning(texts().paymentNotCompleted)
    } else if (!redirectToPayUrl(payment.payUrl)) toast.error(texts().paymentCheckFailed)
  }

  return {
    isProcessing,
    whileProcessing,
    /** Shown from the return on; a backend that is slow to take an order shows it as well. */
    isAsking: !isPutOff && !isProcessing && (pendingPayment !== null || submitting),
    isBusy: submitting || isChecking,
    /** A payment has come to its end on this visit. */
    isSettled,
    /** For when the question can not be shown: the order stays as it is until somebody wants to pay. */
    putOff: () => setPutOff(true),
    /** Whether there is a payment to ask about, left for in this tab or another, before the next one. */
    asksFirst() {
      setPutOff(false)
      return checkout.findPayment() !== null
    },
    /** Whether another tab has paid since, or has left for a payment that the page does not know. */
    isOvertaken() {
      if (isPaidElsewhere()) return true
      const payment = checkout.findPayment()
      return payment !== null && payment.orderUUID !== pendingPayment?.orderUUID
    },
    confirmPayment: () => during(confirm),
    continuePayment: () => during(goOn),
    /** Who has paid and closes the question is told so, and is offered nothing in its place. */
    closeQuestion: (giveUp: () => void) =>
      during(async () => {
        const answer = pendingPayment && (await askInTime(pendingPayment))
        if (answer && getPhaseAsAnswered(answer.record) === 'completed') settle(answer)
        else if (isHere()) giveUp()
      }),
  }
}
