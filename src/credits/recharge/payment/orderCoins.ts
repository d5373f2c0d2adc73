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
 * Orders a package; `offered` is the same one as an offer. An order whose answer is lost may have been
 * paid at once: then its coins are among those that have come since.
 */
export const orderCoins = (
  order: Parameters<typeof createRechargeOrder>[0],
  offered: OfferedPackage,
) => {
  const extra = Math.max(0, toFigure(offered.extraRetentionPoints))
  const coins = offeredCoins(offered) - extra
  return sendOnce<RechargeOrder>({
    // Not the way to pay, nor an offer: a second press with another one still wants the coins once.
    name: `coins ${order.packageId}`,
    send: () => createRechargeOrder(order),
    find: async (canBeIt, promised = 0) => {
      // An old price list still promises the bonus to somebody who has bought coins since.
      const firstBonus = Math.max(0, toFigure(offered.firstRechargeBonusPoints))
      const amounts = [promised, coins, coins - firstBonus].flatMap((all) => [all, all + extra])
      /** An offer may not say how many they are, and the history neither. */
      const isAsMany = (amount: number | null) =>
        amount === null || (amount > 0 && (!promised || amounts.includes(amount)))

      const answer = await getUserCreditsHistory({ page: 1, size: 20 })
      const isPaid = readTransactions(answer.data).some(
        (move) =>
          isAsMany(move.amount) &&
          !OTHER_MOVE.test(String(move.type)) &&
          canBeIt(answer, move, move.time),
      )
      return { ...answer, data: isPaid ? { status: 'completed' } : null }
    },
    // After a first purchase the renewed price list promises fewer.
    figure: coins,
  })
}
