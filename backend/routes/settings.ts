import { Hono } from 'hono'
import type { Api } from '../context'
import { ok } from '../envelope'
import { found } from '../request'

export const verificationAward = 30

export const settings = new Hono<Api>()

settings.get('/settings/public/:key', (c) => {
  // Hosts with their own measurement id ask for "gaid.<label>".
  const key = c.req.param('key').replace(/^gaid\..*/, 'gaid')
  return ok(c, { value: found(c.var.records.settings.get(key), 'Setting') })
})
