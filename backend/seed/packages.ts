/** What the shop sells and how it is paid; nobody changes it while the service runs. */
export interface CoinPackage {
  id: string
  name: string
  description: string
  price: number
  /** Bonus coins as a part of the coins that are paid for; the second kind only for a first purchase. */
  bonus: number
  firstBonus: number
  /** Kept back for people who are about to leave the shop. */
  isHidden?: true
}

export const currency = 'CNY'
export const coinsPerUnit = 10

export const packages: CoinPackage[] = [
  { price: 10, bonus: 0, firstBonus: 0, name: 'Starter', description: 'A handful of pictures' },
  { price: 30, bonus: 0.1, firstBonus: 1, name: 'Basic', description: 'A picture a day' },
  { price: 60, bonus: 0.15, firstBonus: 0.5, name: 'Value', description: 'Pictures and clips' },
  { price: 100, bonus: 0.2, firstBonus: 0, name: 'Advanced', description: 'For busy weeks' },
  { price: 200, bonus: 0.25, firstBonus: 0, name: 'Pro', description: 'For daily work' },
  { price: 500, bonus: 0.3, firstBonus: 0, name: 'Ultimate', description: 'For whole dramas' },
  {
    price: 18,
    bonus: 0.125,
    firstBonus: 0,
    name: 'Weekender',
    description: 'Two days of ideas',
    isHidden: true as const,
  },
].map((entry, place) => ({ id: String(801 + place), ...entry }))

export interface PaymentMethod {
  code: string
  displayName: string
  /** Confirmed on the payer's own phone: no page to go to, the coins are there at once. */
  atOnce?: true
}

export const paymentMethods: PaymentMethod[] = [
  { code: 'alipay', displayName: 'Alipay' },
  { code: 'wechat', displayName: 'WeChat Pay' },
  { code: 'confluxpay-apple-pay', displayName: 'Apple Pay', atOnce: true },
  { code: 'confluxpay-cash-app', displayName: 'Cash App' },
  { code: 'usdt_tron', displayName: 'USDT (TRON)' },
  { code: 'eth', displayName: 'Ethereum' },
]
