import { sendOnce } from '#/core/requests/sendOnce'
import { createRechargeOrder, type Figure, type RechargeOrder } from '#/data/credits/rechargeApi'
import { getUserCreditsHistory } from '#/data/users/userProfileApi'
import { readTransactions } from '#/credits/history/creditsTransaction'
import { toFigure } from '#/credits/recharge/packages/packageFigures'

/** Coins that come or go for another reason can be as many. */
const OTHER_MOVE = /^\s*(consume|refund|reward)\s*$/i

/**
 * Orders so many coins, `firstBonus` of them only for a first purchase. An order whose answer is lost
 * may have been paid at once: then its coins are among those that have come since.
 */
export const orderCoins = (
  order: Parameters<typeof createRechargeOrder>[0],
  coins: number,
  firstBonus: Figure | undefined,
) =>
  sendOnce<RechargeOrder>({
    // Not the way to pay, nor an offer: a second press with another one still wants the coins once.
    name: `coins ${order.packageId}`,
    send: () => createRechargeOrder(order),
    find: async (canBeIt, promised) => {
      // An old price list still promises the bonus to somebody who has bought coins since.
      const amounts = [promised, coins, coins - Math.max(0, toFigure(firstBonus))]
      const answer = await getUserCreditsHistory({ page: 1, size: 20 })
      const isPaid = readTransactions(answer.data).some(
        (move) =>
          // An offer may not say how many they are, and the history neither.
          (!promised || move.amount === null || amounts.includes(move.amount)) &&
          !OTHER_MOVE.test(String(move.type)) &&
          canBeIt(answer, move, move.time),
      )
      return { ...answer, data: isPaid ? { status: 'completed' } : null }
    },
    // After a first purchase the renewed price list promises fewer, and an offer more.
    figure: coins,
  })
