import { sendOnce } from '#/core/requests/sendOnce'
import { createRechargeOrder, type RechargeOrder } from '#/data/credits/rechargeApi'
import { getUserCreditsHistory } from '#/data/users/userProfileApi'
import { readTransactions } from '#/credits/history/creditsTransaction'

/**
 * Orders so many coins. An order whose answer is lost may have been paid at once: then its coins are
 * among those that have come since.
 */
export const orderCoins = (order: Parameters<typeof createRechargeOrder>[0], coins: number) =>
  sendOnce<RechargeOrder>(
    JSON.stringify(order),
    () => createRechargeOrder(order),
    async (isSince) => {
      const answer = await getUserCreditsHistory({ page: 1, size: 20 })
      const isPaid = readTransactions(answer.data).some(
        ({ amount, time }) => amount === coins && isSince(answer, time),
      )
      return { ...answer, data: isPaid ? { status: 'completed' } : null }
    },
  )
