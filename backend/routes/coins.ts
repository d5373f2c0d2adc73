/*
 * Lets signed-in users read their coin balance and the movements behind it. Nothing is changed
 * here: the balance comes from the user record, the movements from the list shared by all users,
 * narrowed to the caller's rows.
 */
import { Hono } from 'hono'
import type { Api } from '../context'
import { iso, list, ok, Refusal } from '../envelope'
import { signedIn } from '../request'

export const coins = new Hono<Api>()

coins.get('/users/:id/credits/balance', (c) => {
  const me = signedIn(c)
  if (c.req.param('id') !== me.id) throw new Refusal(403, 'This balance belongs to somebody else')
  return ok(c, { availableBalance: String(me.coins) })
})

coins.get('/user-points/transactions', (c) => {
  const me = signedIn(c)
  // Rows keep the order in which records.transactions holds them.
  const rows = c.var.records.transactions.filter((row) => row.userId === me.id)
  return list(
    c,
    rows,
    ({ id, type, amount, balanceAfter, description, referenceId, createdAt }) => ({
      id,
      type,
      amount,
      balanceAfter,
      description,
      // Shown as the id of a creation, so only those are sent.
      referenceID: type === 'CONSUME' || type === 'REFUND' ? referenceId : null,
      createdAt: iso(createdAt),
      timestamp: iso(createdAt),
    }),
  )
})
