import { useCallback, useEffect, useState } from 'react'
import { sameOwner, sameUser, useCurrentUserId } from '#/core/session/currentUser'
import { isInDoubt } from '#/core/http/apiResponse'
import { useTexts } from '#/core/language/texts'
import { useBusy } from '#/core/requests/useBusy'
import { useIsHere } from '#/core/useIsHere'
import type { PointPackage, RetentionScenario } from '#/data/credits/rechargeApi'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import { showFailure, toast } from '#/ui/feedback'
import {
  findPendingPayment,
  forgetPendingPayment,
  type PendingPayment,
} from './payment/pendingPayment'
import {
  leaveToPay,
  placeRechargeOrder,
  whereToPay,
  type Purchase,
} from './payment/placeRechargeOrder'
import { useRechargeConfig } from './useRechargeConfig'

/** "redirect": the browser is on its way to the payment page; "instant": the order is paid. */
export type RechargePayResult = 'redirect' | 'instant' | 'failed'

/** Buying coins: what is chosen, the order, and the payment that it may have left for. */
export function useRechargeCheckout(locale: string) {
  const t = useTexts('rechargePage', locale)
  const config = useRechargeConfig(locale)
  const userId = useCurrentUserId()
  const [submitting, during] = useBusy()
  const [pendingPayment, setPendingPayment] = useState<PendingPayment | null>(null)
  const [hasSubmittedOrder, setHasSubmittedOrder] = useState(false)
  const isHere = useIsHere()

  /** Finds one as well that another tab has left for meanwhile. */
  const findPayment = useCallback(() => {
    const found = findPendingPayment(userId)
    setPendingPayment(found)
    if (found) setHasSubmittedOrder(true)
    return found
  }, [userId])
  useEffect(() => {
    findPayment()
    // The browser may bring the page back as it was left.
    window.addEventListener('pageshow', findPayment)
    return () => window.removeEventListener('pageshow', findPayment)
  }, [findPayment])

  const cancelPayment = (payment = pendingPayment) => {
    forgetPendingPayment(userId, payment?.orderUUID ?? null)
    setPendingPayment(null)
  }

  async function buy(purchase: Purchase): Promise<RechargePayResult> {
    const isSameUser = sameUser()
    const isSameOwner = sameOwner()
    const answer = await placeRechargeOrder(purchase)
    if (!answer.success) {
      if (isSameOwner()) showFailure(answer, t('createOrderFailed'))
      if (isInDoubt(answer)) {
        // The order may have been placed, and even paid: nobody is offered another one on leaving.
        setHasSubmittedOrder(true)
        void refreshCreditsBalanceFromApi(true)
      } else {
        // It may be sold no longer.
        config.reloadPackages()
      }
      return 'failed'
    }
    const payURL = whereToPay(answer)
    if (payURL === null) {
      if (isSameOwner()) toast.error(t('createOrderFailed'))
      return 'failed'
    }
    setHasSubmittedOrder(true)
    if (payURL) {
      const order = { ...answer.data, payURL }
      const isAwaited = () => isHere() && isSameUser()
      const leaving = leaveToPay(purchase, order, answer.meta?.timestamp, isAwaited)
      findPayment()
      await leaving
      return 'redirect'
    }
    cancelPayment()
    config.reloadPackages()
    void refreshCreditsBalanceFromApi(true)
    if (isSameOwner()) toast.success(t('orderCreatedSuccess'))
    return 'instant'
  }

  /** Orders the package, from an offer with its scenario, and leads on to the payment page. */
  async function rechargePackage(
    pkg: PointPackage | undefined,
    scenario?: RetentionScenario,
  ): Promise<RechargePayResult> {
    const method = config.selectedMethod
    if (!pkg?.id || !method) {
      toast.warning(t(method ? 'selectAmountFirst' : 'createOrderFailed'))
      return 'failed'
    }
    return (await during(() => buy({ userId, locale, pkg, method, scenario }))) ?? 'failed'
  }

  return {
    ...config,
    submitting,
    pendingPayment,
    findPayment,
    hasSubmittedOrder,
    rechargePackage,
    cancelPayment,
  }
}

export type RechargeCheckout = ReturnType<typeof useRechargeCheckout>
