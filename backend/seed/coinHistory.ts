/*
 * Rebuilds the demo account's coin movements from records that exist already, its works and
 * invitees, and adds two purchases and four check-ins. The movements are gathered in one list and
 * booked through moveCoins only at the end, oldest first. Works and invitees seeded after this
 * leave no trace in the history, and without the demo account nothing happens.
 */
import { userByName } from '../accounts'
import { checkInsOf, dailyCoins, dayOf } from '../coins/checkIn'
import { moveCoins } from '../coins/coins'
import { inviteesOf, inviteReward } from '../coins/invitations'
import type { Records, Transaction } from '../records'
import { demo } from './people'

const hour = 3_600_000
const day = 24 * hour

type Movement = Pick<Transaction, 'type' | 'amount' | 'description' | 'createdAt'> & {
  referenceId?: string
}

/** Where the coins of the demo account came from and went: what was made, bought and collected. */
export function seedCoinHistory(records: Records) {
  const me = userByName(records, demo.username)
  if (!me) return
  const { start } = records.clock
  const works = [...records.generations.values()].filter((work) => work.userId === me.id)
  const made = works.flatMap(({ id, cost, toolId, createdAt, status }): Movement[] => {
    const description = records.tools.get(toolId)?.displayName.en ?? ''
    const paid: Movement = {
      type: 'CONSUME',
      amount: cost,
      description,
      createdAt,
      referenceId: id,
    }
    // A failed work was paid for and then refunded in full. The refund keeps the work's id as
    // reference and comes nine seconds later, so sorting leaves it behind its payment.
    return status === 'failed'
      ? [paid, { ...paid, type: 'REFUND', description: 'Refund', createdAt: createdAt + 9000 }]
      : [paid]
  })
  // The larger package is bought an hour before the oldest work, so its coins are booked before
  // that work is paid for; without works, `start` takes its place.
  const first = Math.min(start, ...works.map((work) => work.createdAt))
  const bought = { type: 'RECHARGE', description: 'Coin package' } as const

  // Yesterday is missing, so that today there is something to make up for.
  const signedDaysAgo = [5, 4, 3, 2]
  const today = dayOf(start)
  // Marks the days only; the coins for them are booked below from the same list, so both stay in
  // step.
  for (const ago of signedDaysAgo) checkInsOf(records, me).days.add(today - ago)

  const past: Movement[] = [
    ...made,
    { ...bought, amount: 1200, createdAt: first - hour },
    { ...bought, amount: 690, createdAt: start - 9.4 * day },
    ...inviteesOf(records, me)
      .filter((user) => user.inviterRewarded)
      .map((user) => ({
        type: 'REWARD' as const,
        amount: inviteReward,
        description: 'Invitation reward',
        createdAt: user.createdAt + 5 * hour,
      })),
    ...signedDaysAgo.map((ago) => ({
      type: 'REWARD' as const,
      amount: dailyCoins,
      description: 'Daily check-in',
      createdAt: start - ago * day,
    })),
  ]
  for (const { type, amount, description, referenceId, createdAt } of past.sort(
    (a, b) => a.createdAt - b.createdAt,
  )) {
    // 9.4 days need not come out as whole milliseconds, so a fraction is cut off here.
    moveCoins(records, me, type, amount, description, referenceId, Math.trunc(createdAt))
  }
}
