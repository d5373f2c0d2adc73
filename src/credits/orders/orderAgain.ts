import { getTranslations } from '#/core/language/translations'
import { createRechargeOrder } from '#/data/credits/rechargeApi'
import { saveRechargePendingOrderRecord } from '#/data/credits/rechargePendingOrder'
import type { RechargeFifteenMinuteRetentionRecord } from '#/data/credits/rechargeRetention'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import { showFailure, toast } from '#/ui/feedback'
import { getRechargeRetentionCopy } from '../orderTexts'
import { buildSuccessUrl, isPayUrl, redirectToPayUrl } from '../recharge/payment/payUrl'
import { recordOfNewOrder } from '../recharge/payment/pendingPayment'
import { offeredCoins } from './offers/offeredCoins'

/** Orders the same package in the same way, now with the offer; false when that failed. */
export async function orderAgain(
  { userId, packageId, paymentMethod, offer }: RechargeFifteenMinuteRetentionRecord,
  locale: string,
): Promise<boolean> {
  const copy = getRechargeRetentionCopy(locale)
  const answer = await createRechargeOrder({
    packageId,
    paymentMethod,
    retentionScenario: '15min',
    successUrl: buildSuccessUrl(),
    sourcePageKey: `${locale.replace('-', '_')}_retention_15min`,
    sourcePageName: getTranslations(locale).metadata.routes.recharge,
  })
  const payURL = answer.data?.payURL
  if (!answer.success) {
    showFailure(answer, copy.paymentCheckFailed)
    return false
  }
  if (payURL && !isPayUrl(payURL)) {
    toast.error(copy.paymentCheckFailed)
    return false
  }
  if (payURL) {
    // The page that people come back to asks them nothing: the order is followed from the start.
    const pkg = offer?.package ?? {}
    const { price, currency } = pkg
    const bought = { userId, paymentMethod, currency, amount: price, coins: offeredCoins(pkg) }
    const order = { ...answer.data, payURL }
    const record = recordOfNewOrder(order, answer.meta?.timestamp, { ...bought, open: true })
    saveRechargePendingOrderRecord(userId, record)
    redirectToPayUrl(payURL)
  } else {
    void refreshCreditsBalanceFromApi(true)
    toast.success(copy.paymentCompleted)
  }
  return true
}
