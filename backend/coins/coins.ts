import type { Records, Transaction, User } from '../records'

/** Every coin that comes or goes passes here, so that balance and history always agree. */
export function moveCoins(
  records: Records,
  user: User,
  type: Transaction['type'],
  amount: number,
  description: string,
  referenceId: string | null = null,
  createdAt = records.clock.now(),
) {
  user.coins += type === 'CONSUME' ? -amount : amount
  records.transactions.unshift({
    id: records.newId(),
    userId: user.id,
    type,
    amount,
    balanceAfter: user.coins,
    description,
    referenceId,
    createdAt,
  })
}
