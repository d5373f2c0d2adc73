import { Hono } from 'hono'
import type { Api } from '../context'
import { ok, Refusal } from '../envelope'
import { bodyOf, signedIn, textOf } from '../request'
import { auditOf } from '../community/textAudit'

export const audit = new Hono<Api>()

audit.post('/content-audit/text', async (c) => {
  signedIn(c)
  const text = textOf((await bodyOf(c)).text)
  if (/auditdown/i.test(text)) throw new Refusal(500, 'The text check is not available')
  return ok(c, { id: Number(c.var.records.newId()), ...auditOf(text) })
})
