import { useEffect, useState } from 'react'
import { useNavigate } from 'react-router'
import { localePath } from '#/core/language/locale'
import { currentUserId } from '#/core/session/currentUser'
import { useBusy } from '#/core/requests/useBusy'
import { useIsHere } from '#/core/useIsHere'
import { getRechargeOrderStatus } from '#/data/credits/rechargeApi'
import {
  getRechargePendingOrderPhase,
  getRechargePendingOrderRecord,
  saveRechargePendingOrderRecord,
  withRechargeOrderStatus,
} from '#/data/credits/rechargePendingOrder'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import { toast } from '#/ui/feedback'
import { getRechargeOrderStatusCopy, getRechargeRetentionCopy } from '#/credits/orderTexts'
import type { PendingPayment } from './pendingPayment'
import type { RechargeCheckout, RechargePayResult } from '#/credits/recharge/useRechargeCheckout'

/** A payment page that has not opened by then may never do so. */
const PROCESSING_MS = 5000

/** Asks the backend how the order stands and keeps the answer; true when it is paid. */
async function checkPayment({ order }: PendingPayment, orderUUID: string): Promise<boolean> {
  const owner = currentUserId()
  const answer = await getRechargeOrderStatus(orderUUID)
  const stored = getRechargePendingOrderRecord(owner)
  const isStored = stored?.orderUUID === orderUUID
  const record = withRechargeOrderStatus(
    { ...(isStored ? stored : order), orderUUID },
    answer.data,
    answer.meta?.timestamp,
  )
  const isPaid = getRechargePendingOrderPhase(record) === 'completed'
  // An order that is settled does not push aside another one that still has to be followed.
  if (isStored || !isPaid)
    saveRechargePendingOrderRecord(owner, { ...record, payURL: undefined, open: !isPaid })
  return isPaid
}

/** The time around the outside payment page: waiting for it, and asking afterwards how it went. */
export function usePaymentInquiry(locale: string, checkout: RechargeCheckout) {
  const { pendingPayment, submitting, cancelPayment } = checkout
  const navigate = useNavigate()
  const isHere = useIsHere()
  const [isProcessing, setProcessing] = useState(false)
  const [isChecking, during] = useBusy()
  const [isSettled, setSettled] = useState(false)
  const texts = () => getRechargeRetentionCopy(locale)

  useEffect(() => {
    if (!isProcessing) return
    const timer = setTimeout(() => setProcessing(false), PROCESSING_MS)
    return () => clearTimeout(timer)
  }, [isProcessing])

  /** Covers the page from the press of a pay button until it is paid, fails or is left. */
  async function whileProcessing(pay: () => Promise<RechargePayResult>) {
    setProcessing(true)
    const result = await pay()
    if (result !== 'redirect') setProcessing(false)
    if (result === 'instant') setSettled(true)
    return result
  }

  const confirmPayment = () =>
    during(async () => {
      const orderUUID = pendingPayment?.orderUUID
      if (!orderUUID) return toast.error(texts().paymentCheckFailed)
      const isPaid = await checkPayment(pendingPayment, orderUUID)
      if (isPaid) {
        toast.success(getRechargeOrderStatusCopy(locale).paymentSuccessToast)
        void refreshCreditsBalanceFromApi(true)
      }
      setSettled(true)
      cancelPayment()
      // The home page tells how it goes on.
      if (!isPaid && isHere()) void navigate(localePath(locale, '/creation'), { replace: true })
    })

  return {
    isProcessing,
    whileProcessing,
    /** Shown from the return on; a backend that is slow to take an order shows it as well. */
    isAsking: !isProcessing && (pendingPayment !== null || submitting),
    isBusy: submitting || isChecking,
    /** A payment has come to its end on this visit. */
    isSettled,
    confirmPayment,
    continuePayment: () => {
      if (!checkout.continuePendingPayment()) toast.error(texts().paymentCheckFailed)
    },
  }
}
