import { randomUUID } from 'node:crypto'
import { moveCoins } from './coins'
import { Refusal } from '../envelope'
import { notify } from '../notify'
import type { Records, User } from '../records'
import { type CoinPackage, coinsPerUnit, type PaymentMethod } from '../seed/packages'

const minute = 60_000
/** How long the payment page takes money for an order. */
const orderLasts = 15 * minute
/** How late a payment is confirmed when somebody chooses "later" on the payment page. */
export const lateConfirmation = 10 * minute

/** "leave" is offered to who turns away from the shop, "15min" to who leaves an order unpaid. */
export const scenarios = ['leave', '15min'] as const
type Scenario = (typeof scenarios)[number]
/** What such an offer adds, as a part of the coins that are paid for. */
const offerBonus = 0.1

export interface Order {
  id: string
  userId: string
  package: CoinPackage
  method: PaymentMethod
  coins: number
  scenario: Scenario | null
  /** The page of ours that the payment page leads back to. */
  returnTo: string
  status: 'pending' | 'processing' | 'completed' | 'failed' | 'expired'
  createdAt: number
  expiresAt: number
  completedAt: number | null
}

const hasPaidBefore = (records: Records, user: User | null) =>
  records.transactions.some((row) => row.userId === user?.id && row.type === 'RECHARGE')

/** The coins of a package for this person: a first purchase brings more. */
export function coinsOf(records: Records, user: User | null, sold: CoinPackage) {
  const points = sold.price * coinsPerUnit
  return {
    points,
    bonus: Math.round(points * sold.bonus),
    firstBonus: hasPaidBefore(records, user) ? 0 : Math.round(points * sold.firstBonus),
    offerBonus: Math.round(points * offerBonus),
  }
}

const offerKey = (user: User, scenario: Scenario) => `${user.id}:${scenario}`

/** Each offer is made once in a lifetime, the one for unpaid orders only while the order is unpaid. */
export const mayHaveOffer = (records: Records, user: User, scenario: Scenario, order?: Order) =>
  !records.offersMade.has(offerKey(user, scenario)) &&
  (scenario === 'leave' || (order !== undefined && !isPaid(order)))

export const makeOffer = (records: Records, user: User, scenario: Scenario) =>
  records.offersMade.add(offerKey(user, scenario))

const isPaid = ({ status }: Order) => status === 'completed' || status === 'processing'

export function placeOrder(
  records: Records,
  user: User,
  given: Pick<Order, 'package' | 'method' | 'scenario' | 'returnTo'>,
) {
  const { scenario } = given
  if (scenario) {
    const taken = [...records.orders.values()].some(
      (order) => order.userId === user.id && order.scenario === scenario && isPaid(order),
    )
    if (taken || !records.offersMade.has(offerKey(user, scenario)))
      throw new Refusal(409, 'This offer is over. Please choose a package from the list.')
  }
  const coins = coinsOf(records, user, given.package)
  const now = records.clock.now()
  const order: Order = {
    ...given,
    id: randomUUID(),
    userId: user.id,
    coins: coins.points + coins.bonus + coins.firstBonus + (scenario ? coins.offerBonus : 0),
    status: 'pending',
    createdAt: now,
    expiresAt: now + orderLasts,
    completedAt: null,
  }
  records.orders.set(order.id, order)
  records.clock.later(orderLasts, () => {
    if (order.status === 'pending') order.status = 'expired'
  })
  return order
}

/** The money is there: the only place where an order brings coins, and it does so once. */
export function complete(records: Records, order: Order) {
  const user = records.users.get(order.userId)
  if (!user || user.closed || order.status === 'completed') return
  order.status = 'completed'
  order.completedAt = records.clock.now()
  moveCoins(records, user, 'RECHARGE', order.coins, 'Coin package', order.id)
  notify(records, user.id, {
    type: 'recharge_success',
    title: 'Your coins are here',
    message: `${order.coins} coins have been added to your balance.`,
  })
}
