import type { ApiResponse } from '#/core/http/apiResponse'
import { getTranslations } from '#/core/language/translations'
import type {
  PaymentMethod,
  PointPackage,
  RechargeOrder,
  RetentionScenario,
} from '#/data/credits/rechargeApi'
import { getRechargePendingOrderPhase } from '#/data/credits/rechargePendingOrder'
import { noteFifteenMinuteEligibility } from '#/credits/orders/offers/fifteenMinuteEligibility'
import {
  getOfferedPackage,
  getPointPackageRetentionBonusCoins,
  getPointPackageTotalCoins,
} from '#/credits/recharge/packages/packageFigures'
import { orderCoins } from './orderCoins'
import { getPaymentMethodName } from './paymentMethods'
import { buildSuccessUrl, isPayUrl, redirectToPayUrl } from './payUrl'
import { keepPendingPayment, recordOfNewOrder } from './pendingPayment'

export interface Purchase {
  userId: string
  locale: string
  pkg: PointPackage
  method: PaymentMethod
  /** Of the offer that it comes from. */
  scenario?: RetentionScenario
}

const coinsOf = ({ pkg, scenario }: Purchase) =>
  getPointPackageTotalCoins(pkg) + (scenario ? getPointPackageRetentionBonusCoins(pkg) : 0)

export const placeRechargeOrder = (purchase: Purchase) => {
  const { locale, pkg, method, scenario } = purchase
  const order = {
    packageId: pkg.id,
    paymentMethod: method.code,
    ...(scenario && { retentionScenario: scenario }),
    successUrl: buildSuccessUrl(),
    sourcePageKey: `${locale.replace('-', '_')}_recharge`,
    sourcePageName: getTranslations(locale).metadata.routes.recharge,
  }
  return orderCoins(order, coinsOf(purchase), getOfferedPackage(pkg))
}

/** Where a new order is paid: "" for one that is paid already, null when there is none to be paid. */
export function whereToPay({ success, data }: ApiResponse<RechargeOrder>): string | null {
  const phase = getRechargePendingOrderPhase({ status: data?.status })
  if (!success || !data || phase === 'timeout') return null
  if (data.payURL) return isPayUrl(data.payURL) ? data.payURL : null
  // Paid at once, an order may come without its id.
  return data.orderUUID || data.amount != null || phase === 'completed' ? '' : null
}

/**
 * Writes down the order, so that it can be followed from wherever people come back to, and leaves.
 * Who does not wait for that any more finds the payment in the shop.
 */
export async function leaveToPay(
  purchase: Purchase,
  order: RechargeOrder & { payURL: string },
  timestamp: string | undefined,
  isAwaited: () => boolean,
) {
  const { userId, pkg, method } = purchase
  const record = recordOfNewOrder(order, timestamp, {
    userId,
    amount: pkg.price,
    currency: pkg.currency,
    paymentMethod: method.code,
    paymentMethodName: getPaymentMethodName(method),
    coins: coinsOf(purchase),
    open: false,
  })
  keepPendingPayment(record)
  const { orderUUID } = record
  if (orderUUID) {
    const ordered = { orderUUID, packageId: pkg.id, paymentMethod: method.code }
    await noteFifteenMinuteEligibility(userId, ordered, pkg)
  }
  if (isAwaited()) redirectToPayUrl(order.payURL)
}
