/*
 * Checks in which order getApkPackageUrlWithFallback asks for a package: the own backend, the main
 * domain, then the domain pool. A replaced fetch answers from a table and records each address, so
 * a test can compare both the result and the way to it.
 */
import { expect, test, vi } from 'vitest'
import { json } from '#/test/answer'

// Hoisted code runs before the imports, so both addresses are in the environment when settings and
// apkApi are loaded; for the same reason those two are imported dynamically below.
vi.hoisted(() => {
  vi.stubEnv('VITE_MAIN_ORIGIN', 'https://www.main.example')
  vi.stubEnv('VITE_DOMAIN_POOL_ENDPOINT', 'https://main.example/api/domain-routing/domain-pool')
})

const { settings } = await import('#/core/settings')
const { getApkPackageUrlWithFallback } = await import('./apkApi')

const url = (downloadUrl: string) => json({ success: true, data: { downloadUrl } })
const POOL = settings.domainPoolEndpoint

/** Answers by address without query; anything else is a refusal. Gives the addresses asked. */
function backend(answers: Record<string, () => Response>) {
  const asked: string[] = []
  vi.stubGlobal('fetch', async (address: string) => {
    const [path = '', query] = address.split('?')
    asked.push(path)
    // The pool is asked without a query. Package requests carry utm_source alone, which shows that
    // the undefined utm_medium is dropped.
    expect(query).toBe(path === POOL ? undefined : 'utm_source=a')
    // The message names the path, so the last test can tell whose refusal came back.
    return answers[path]?.() ?? json({ error: { code: 1, message: `No ${path}` } }, 500)
  })
  return asked
}

/**
 * For a client outside the mainland the overseas list counts. main.example shares its domain with
 * the main origin asked before and localhost is skipped too, which leaves o1 and then o2.
 */
const pool = (isMainland: boolean) => () =>
  json({
    success: true,
    data: {
      is_mainland: isMainland,
      domestic: ['d.example'],
      overseas: ['main.example', 'localhost', 'o1.example', 'o2.example'],
    },
  })

// A blank address (' ') counts as no package. In the last row o1 is not in the table and refuses,
// so the search goes on to o2.
test.each([
  ['the own backend', { '/api/apk/package': () => url('/a.apk') }, '/a.apk', ['/api/apk/package']],
  [
    'the main domain when the own one has none',
    {
      '/api/apk/package': () => url(' '),
      'https://www.main.example/api/apk/package': () => url('/m.apk'),
    },
    '/m.apk',
    ['/api/apk/package', 'https://www.main.example/api/apk/package'],
  ],
  [
    'the pool of the client’s region, without origins asked before',
    { [POOL]: pool(false), 'https://o2.example/api/apk/package': () => url('/o.apk') },
    '/o.apk',
    [
      '/api/apk/package',
      'https://www.main.example/api/apk/package',
      POOL,
      'https://o1.example/api/apk/package',
      'https://o2.example/api/apk/package',
    ],
  ],
])('the package comes from %s', async (_name, answers, expected, addresses) => {
  const asked = backend(answers)
  const { data } = await getApkPackageUrlWithFallback({ utm_source: 'a', utm_medium: undefined })
  expect(data?.downloadUrl).toBe(expected)
  expect(asked).toEqual(addresses)
})

// The first pool leads to d.example, which refuses; the second gives no candidates. Either way the
// own backend's error is returned, not the latest one.
test.each([pool(true), () => json({ success: false })])(
  'when nothing has a package the first answer says why',
  async (poolAnswer) => {
    backend({ [POOL]: poolAnswer })
    const { success, error } = await getApkPackageUrlWithFallback({ utm_source: 'a' })
    expect([success, error?.message]).toEqual([false, 'No /api/apk/package'])
  },
)
