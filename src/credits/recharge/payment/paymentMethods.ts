import type { PaymentMethod } from '#/data/credits/rechargeApi'

const ICONS: Record<string, string> = {
  wechat: 'wechat',
  alipay: 'alipay',
  'confluxpay-apple-pay': 'apple_pay',
  'confluxpay-cash-app': 'cash_app',
  'confluxpay-cashapp-wap': 'cash_app',
  usdt_tron: 'virtual-currency',
  usdt_bsc: 'virtual-currency',
  eth: 'virtual-currency',
}

export const getRechargePaymentIconSrc = (code: string): string | null =>
  Object.prototype.hasOwnProperty.call(ICONS, code)
    ? `/svg/recharge-payment-${ICONS[code]}.svg`
    : null

/** Its icon is a word and wider than the others. */
export const isApplePayCode = (code: string) =>
  ['confluxpay-apple-pay', 'confluxpay-apple-wap'].includes(code)

export const getPaymentMethodName = ({ displayName, code }: PaymentMethod) =>
  displayName?.trim() || code

export const normalizePaymentMethods = (methods: PaymentMethod[]) =>
  [...methods].sort((one, other) => (one.sortOrder ?? 0) - (other.sortOrder ?? 0))
