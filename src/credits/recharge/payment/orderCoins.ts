import { sendOnce } from '#/core/requests/sendOnce'
import {
  createRechargeOrder,
  type OfferedPackage,
  type RechargeOrder,
} from '#/data/credits/rechargeApi'
import { getUserCreditsHistory } from '#/data/users/userProfileApi'
import { readTransactions } from '#/credits/history/creditsTransaction'
import { offeredCoins } from '#/credits/orders/offers/offeredCoins'
import { toFigure } from '#/credits/recharge/packages/packageFigures'

/** Coins that come or go for another reason can be as many. */
const OTHER_MOVE = /^\s*(consume|refund|reward)\s*$/i

/**
 * Orders so many coins; `offered` is the same package as an offer. An order whose answer is lost may
 * have been paid at once: then its coins are among those that have come since.
 */
export const orderCoins = (
  order: Parameters<typeof createRechargeOrder>[0],
  coins: number,
  offered: OfferedPackage,
) =>
  sendOnce<RechargeOrder>({
    // Not the way to pay, nor an offer: a second press with another one still wants the coins once.
    name: `coins ${order.packageId}`,
    send: () => createRechargeOrder(order),
    find: async (canBeIt, promised = 0) => {
      const most = offeredCoins(offered)
      const extra = Math.max(0, toFigure(offered.extraRetentionPoints))
      // An old price list still promises the first bonus to somebody who has bought coins since.
      const later = most - Math.max(0, toFigure(offered.firstRechargeBonusPoints))
      // From without the offer to with it: nobody knows which try was paid for.
      const sums = [
        [promised - extra, promised + extra],
        [later - extra, later],
      ] as const
      /** An offer may not say how many they are, and the history neither. */
      const isAsMany = (amount: number | null) =>
        amount === null ||
        (amount > 0 &&
          (!promised || !most || sums.some(([from, to]) => amount >= from && amount <= to)))

      const answer = await getUserCreditsHistory({ page: 1, size: 20 })
      const isPaid = readTransactions(answer.data).some(
        (move) =>
          isAsMany(move.amount) &&
          !OTHER_MOVE.test(String(move.type)) &&
          canBeIt(answer, move, move.time),
      )
      return { ...answer, data: isPaid ? { status: 'completed' } : null }
    },
    // After a first purchase the renewed price list promises fewer, and an offer more.
    figure: coins,
  })
