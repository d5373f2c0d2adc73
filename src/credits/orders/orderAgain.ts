import { isInDoubt } from '#/core/http/apiResponse'
import { getTranslations } from '#/core/language/translations'
import { sameOwner } from '#/core/session/currentUser'
import { getRechargePendingOrderRecord } from '#/data/credits/rechargePendingOrder'
import type { RechargeFifteenMinuteRetentionRecord } from '#/data/credits/rechargeRetention'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import { showFailure, toast } from '#/ui/feedback'
import { getRechargeRetentionCopy } from '../orderTexts'
import { buildSuccessUrl, redirectToPayUrl } from '../recharge/payment/payUrl'
import {
  isBeingPaid,
  isKnownAsPaid,
  keepPendingPayment,
  recordOfNewOrder,
} from '../recharge/payment/pendingPayment'
import { orderCoins } from '../recharge/payment/orderCoins'
import { whereToPay } from '../recharge/payment/placeRechargeOrder'
import { offeredCoins } from './offers/offeredCoins'

/** Whether this person is paying for a later order, in whichever tab. */
export function hasLeftForAnother({ userId, orderUUID }: RechargeFifteenMinuteRetentionRecord) {
  const last = getRechargePendingOrderRecord(userId)
  return isBeingPaid(last) && last.orderUUID !== orderUUID
}

/**
 * Orders the same package in the same way, now with the offer; false when that failed. Who does not
 * wait for it any more finds the payment in the shop.
 */
export async function orderAgain(
  { userId, packageId, paymentMethod, offer, orderUUID }: RechargeFifteenMinuteRetentionRecord,
  locale: string,
  isAwaited: () => boolean,
): Promise<boolean> {
  const copy = getRechargeRetentionCopy(locale)
  const isSameOwner = sameOwner()
  const tellPaid = () => {
    void refreshCreditsBalanceFromApi(true)
    if (isSameOwner()) toast.success(copy.paymentCompleted)
  }
  if (isKnownAsPaid(userId, orderUUID)) {
    tellPaid()
    return true
  }
  const pkg = offer?.package ?? {}
  const coins = offeredCoins(pkg)
  const request = {
    packageId,
    paymentMethod,
    retentionScenario: '15min' as const,
    successUrl: buildSuccessUrl(),
    sourcePageKey: `${locale.replace('-', '_')}_retention_15min`,
    sourcePageName: getTranslations(locale).metadata.routes.recharge,
  }
  const answer = await orderCoins(request, coins, pkg)
  if (!answer.success) {
    if (isSameOwner()) showFailure(answer, copy.paymentCheckFailed)
    // The order may have been placed, and even paid.
    if (isInDoubt(answer)) void refreshCreditsBalanceFromApi(true)
    return false
  }
  const payURL = whereToPay(answer)
  if (payURL === null) {
    if (isSameOwner()) toast.error(copy.paymentCheckFailed)
    return false
  }
  if (payURL) {
    // The page that people come back to asks them nothing: the order is followed from the start.
    const { price, currency } = pkg
    const bought = { userId, paymentMethod, currency, amount: price, coins }
    const order = { ...answer.data, payURL }
    const open = isAwaited()
    keepPendingPayment(recordOfNewOrder(order, answer.meta?.timestamp, { ...bought, open }))
    if (open) redirectToPayUrl(payURL)
  } else tellPaid()
  return true
}
