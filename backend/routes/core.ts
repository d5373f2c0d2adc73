import { Hono } from 'hono'
import { html } from 'hono/html'
import type { Api } from '../context'
import { ok } from '../envelope'
import { bodyOf, textOf } from '../request'
import { outsidePage } from '../views/outsidePage'

/** What the client asks before anybody has done anything. */
export const core = new Hono<Api>()

core.get('/activities/status', (c) => ok(c, { sign_in: true, invitation: true }))

core.get('/domain-routing/domain-pool', (c) => {
  const origin = new URL(c.req.url).origin
  return ok(c, { is_mainland: false, domestic: [origin], overseas: [origin] })
})
core.get('/domain-routing/best-domain', (c) => ok(c, { domain: new URL(c.req.url).origin }))
core.post('/domain-routing/unreachable-report', (c) => ok(c))

const newestVersion = { latestVersionCode: 100, latestVersion: '1.0.0' }

core.post('/apk/update', async (c) => {
  const installed = Number(textOf((await bodyOf(c)).currentVersionCode))
  return ok(c, {
    ...newestVersion,
    hasUpdate: installed > 0 && installed < newestVersion.latestVersionCode,
    forceUpdate: false,
    updateUrl: `${new URL(c.req.url).origin}/en/download`,
    title: 'A new version is ready',
    content: 'Faster feeds, new AI tools and a calmer player.',
  })
})

/** The links carry the campaign on, as a store for apps would want them to. */
core.get('/apk/package', (c) => {
  const { origin, search } = new URL(c.req.url)
  return ok(c, {
    downloadUrl: `${origin}/api/apk/mivo.apk${search}`,
    iosDownloadUrl: `${origin}/api/apk/ios${search}`,
  })
})

// The apps themselves are not part of this service: an empty package and a page stand for them.
core.get('/apk/mivo.apk', (c) =>
  c.body(Uint8Array.from([0x50, 0x4b, 5, 6, ...Array<number>(18).fill(0)]), 200, {
    'content-type': 'application/vnd.android.package-archive',
    'content-disposition': 'attachment; filename="mivo.apk"',
  }),
)
core.get('/apk/ios', (c) =>
  c.html(outsidePage('MIVO AI for iPhone', html`<p>This page stands in for the app store.</p>`)),
)
