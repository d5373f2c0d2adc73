import { getTranslations } from '#/core/language/translations'
import {
  createRechargeOrder,
  type PaymentMethod,
  type PointPackage,
  type RechargeOrder,
  type RetentionScenario,
} from '#/data/credits/rechargeApi'
import { noteFifteenMinuteEligibility } from '#/credits/recharge/packages/fifteenMinuteEligibility'
import {
  getPointPackageRetentionBonusCoins,
  getPointPackageTotalCoins,
} from '#/credits/recharge/packages/packageFigures'
import { getPaymentMethodName } from './paymentMethods'
import { buildSuccessUrl, redirectToPayUrl } from './payUrl'
import { keepPendingPayment, recordOfNewOrder } from './pendingPayment'

export interface Purchase {
  userId: string
  locale: string
  pkg: PointPackage
  method: PaymentMethod
  /** Of the offer that it comes from. */
  scenario?: RetentionScenario
}

export const placeRechargeOrder = ({ locale, pkg, method, scenario }: Purchase) =>
  createRechargeOrder({
    packageId: pkg.id,
    paymentMethod: method.code,
    ...(scenario && { retentionScenario: scenario }),
    successUrl: buildSuccessUrl(),
    sourcePageKey: `${locale.replace('-', '_')}_recharge`,
    sourcePageName: getTranslations(locale).metadata.routes.recharge,
  })

/** Writes down the order, so that it can be followed from wherever people come back to, and leaves. */
export async function leaveToPay(
  { userId, pkg, method, scenario }: Purchase,
  order: RechargeOrder & { payURL: string },
  timestamp: string | undefined,
) {
  const extraCoins = scenario ? getPointPackageRetentionBonusCoins(pkg) : 0
  const record = recordOfNewOrder(order, timestamp, {
    userId,
    amount: pkg.price,
    currency: pkg.currency,
    paymentMethod: method.code,
    paymentMethodName: getPaymentMethodName(method),
    coins: getPointPackageTotalCoins(pkg) + extraCoins,
    open: false,
  })
  keepPendingPayment(record)
  const { orderUUID } = record
  if (orderUUID) {
    const ordered = { orderUUID, packageId: pkg.id, paymentMethod: method.code }
    await noteFifteenMinuteEligibility(userId, ordered)
  }
  redirectToPayUrl(order.payURL)
}
