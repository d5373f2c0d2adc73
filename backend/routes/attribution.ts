import { Hono } from 'hono'
import type { Api } from '../context'
import { ok, Refusal } from '../envelope'
import { bodyOf, textOf } from '../request'

/** Where visitors come from, and the figures of the whole place. */
export const attribution = new Hono<Api>()

const deviceFields = [
  'androidVersion',
  'cpuCores',
  'deviceModel',
  'dpr',
  'gpu',
  'language',
  'memory',
  'screenResolution',
  'timezone',
]
const sources = ['utm_source', 'utm_medium', 'utm_campaign']

/** What a device says about itself, as one text: two visits that agree in it count as the same device. */
function fingerprint(body: Record<string, unknown>) {
  const missing = deviceFields.find((field) => typeof body[field] !== 'string')
  if (missing) throw new Refusal(400, `The device does not tell its "${missing}"`)
  return deviceFields.map((field) => body[field]).join('|')
}

attribution.post('/stats/click/report', async (c) => {
  const body = await bodyOf(c)
  const device = fingerprint(body)
  if (body.device !== 'web') throw new Refusal(400, 'Only browsers report visits')
  const missing = sources.find((key) => typeof body[key] !== 'string')
  if (missing) throw new Refusal(400, `"${missing}" is missing; it may be empty`)
  const address = textOf(body.access_url)
  if (!URL.canParse(address)) throw new Refusal(400, 'The visited address is missing')
  if (/[?&#](token|access_?token|code)=/i.test(address))
    throw new Refusal(400, 'The visited address carries a sign-in')
  const inviteCode = new URL(address).searchParams.get('inviteCode')
  if (inviteCode && !c.var.me) c.var.records.invitedGuests.set(device, inviteCode)
  return ok(c)
})

attribution.post('/apk/download-records', async (c) => {
  const body = await bodyOf(c)
  const source = Object.fromEntries(
    sources.filter((key) => body[key]).map((key) => [key, textOf(body[key])]),
  )
  c.var.records.downloads.set(fingerprint(body), source)
  return ok(c)
})

attribution.post('/apk/attribution', async (c) => {
  const source = c.var.records.downloads.get(fingerprint(await bodyOf(c)))
  return ok(c, source ? { found: true, ...source } : { found: false })
})

attribution.get('/stats/platform', (c) => {
  const { clock, posts, comments, generations } = c.var.records
  const day = 86_400_000
  // The seeds are a small window on a busy place, hence the factors.
  const figures = (daysAgo: number) => {
    const isThen = (at: number) => Math.floor((clock.now() - at) / day) === daysAgo
    const from = <Row extends { createdAt: number }>(rows: Map<string, Row>) =>
      [...rows.values()].filter(({ createdAt }) => isThen(createdAt)).length
    const pressed = (kind: 'likes' | 'favorites') =>
      [...posts.values()].flatMap((post) => [...post[kind].by.values()].filter(isThen)).length
    return {
      posts_count: from(posts) * 41 + 230,
      likes_count: from(posts) * 310 + pressed('likes') + 6900,
      favorites_count: from(posts) * 60 + pressed('favorites') + 1420,
      comments_count: from(comments) * 9 + 1310,
      generation_count: from(generations) * 173 + 2600,
    }
  }
  return ok(c, { today: figures(0), yesterday: figures(1) })
})
