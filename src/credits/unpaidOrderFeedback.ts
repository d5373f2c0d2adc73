import { formatShortDateTime } from '#/core/format/formatShortDateTime'
import { formatText } from '#/core/language/texts'
import type { RechargePendingOrderRecord } from '#/data/credits/rechargePendingOrder'
import type { getRechargeOrderStatusCopy } from './orderTexts'
import { formatRechargePackagePrice } from './recharge/packages/packageFigures'

/** What links to the feedback page ask it to fill in. */
export const isUnpaidOrderFeedbackPrefill = (value: string | null) => value === 'unpaid-order'

/** The complaint of somebody who has paid and waits for the coins. */
export const buildUnpaidOrderFeedbackContent = (
  { orderUUID, amount, currency, createdAt, ...order }: RechargePendingOrderRecord,
  { feedbackContent }: ReturnType<typeof getRechargeOrderStatusCopy>,
) =>
  formatText(feedbackContent, {
    orderUUID,
    amount: formatRechargePackagePrice(amount, currency),
    time: formatShortDateTime(createdAt),
    method: order.paymentMethodName?.trim() || order.paymentMethod || '-',
  })
