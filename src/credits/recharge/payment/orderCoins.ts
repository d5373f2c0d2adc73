import { sendOnce } from '#/core/requests/sendOnce'
import { createRechargeOrder, type RechargeOrder } from '#/data/credits/rechargeApi'
import { getUserCreditsHistory } from '#/data/users/userProfileApi'
import { readTransactions } from '#/credits/history/creditsTransaction'

/** Coins that come or go for another reason can be as many. */
const OTHER_MOVE = /^\s*(consume|refund|reward)\s*$/i

/**
 * Orders so many coins. An order whose answer is lost may have been paid at once: then its coins are
 * among those that have come since.
 */
export const orderCoins = (order: Parameters<typeof createRechargeOrder>[0], coins: number) =>
  sendOnce<RechargeOrder>({
    // Whoever tries another way to pay, or comes from another page, still wants the same coins once.
    name: ['coins', order.packageId, order.retentionScenario].join(' '),
    send: () => createRechargeOrder(order),
    find: async (canBeIt, coins) => {
      const answer = await getUserCreditsHistory({ page: 1, size: 20 })
      const isPaid = readTransactions(answer.data).some(
        (move) =>
          // An offer may not say how many they are.
          (!coins || move.amount === coins) &&
          !OTHER_MOVE.test(String(move.type)) &&
          canBeIt(answer, move, move.time),
      )
      return { ...answer, data: isPaid ? { status: 'completed' } : null }
    },
    // A first purchase brings more: asked for again, it would be fewer.
    figure: coins,
  })
