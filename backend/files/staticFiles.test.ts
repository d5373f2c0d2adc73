// @vitest-environment node
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { get, type IncomingHttpHeaders } from 'node:http'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Backend, startBackend } from '../server'

let backend: Backend
/**
 * The served folder will be "dist" inside this one, which leaves room beside it for a file that
 * must not be reached.
 */
const folder = mkdtempSync(join(tmpdir(), 'client-'))

beforeAll(async () => {
  // Every file has a text of its own, so the body of an answer tells which one was sent. The ".br"
  // and ".gz" files hold plain words too, as the server is expected to pass them on as they lie.
  const files = {
    'secret.txt': 'not yours',
    'dist/404.html': 'lost',
    'dist/en/creation/index.html': 'home',
    'dist/en/download.html': 'get it',
    'dist/images/gift.webp': 'gift',
    'dist/assets/app-1.js': 'plain script',
    'dist/assets/app-1.js.br': 'brotli script',
    'dist/assets/app-1.js.gz': 'gzip script',
  }
  for (const [name, content] of Object.entries(files)) {
    mkdirSync(dirname(join(folder, name)), { recursive: true })
    writeFileSync(join(folder, name), content)
  }
  // Started only when the files are in place, so the server finds a complete folder whenever it
  // looks.
  backend = await startBackend({ distDir: join(folder, 'dist') })
})
afterAll(async () => {
  // The server goes first, so nothing is serving the folder when it is removed.
  await backend.close()
  rmSync(folder, { recursive: true })
})

/** The path as it stands and the body as it travels; fetch would tidy up both. */
const ask = (path: string, headers: Record<string, string> = {}) =>
  new Promise<{ status?: number; headers: IncomingHttpHeaders; body: string }>((done, fail) => {
    // Only a failed connection rejects the promise; a 404 or 416 is an ordinary answer for the
    // tests to look at.
    get({ port: backend.port, path, headers }, (answer) => {
      let body = ''
      answer.on('data', (part) => (body += part))
      answer.on('end', () => done({ status: answer.statusCode, headers: answer.headers, body }))
    }).on('error', fail)
  })

// A page is found as a folder with an index or as a name with ".html" added, with or without a
// slash or query. The last three try to climb out, plainly and with an encoded slash, or can't be
// decoded at all; they must end in the usual 404 page, not in an error.
it.each([
  ['/en/creation', 200, 'home'],
  ['/en/creation/', 200, 'home'],
  ['/en/creation?tab=1', 200, 'home'],
  ['/en/download', 200, 'get it'],
  ['/en/nowhere', 404, 'lost'],
  ['/../secret.txt', 404, 'lost'],
  ['/..%2fsecret.txt', 404, 'lost'],
  ['/%', 404, 'lost'],
])('%s answers %i', async (path, status, body) => {
  expect(await ask(path)).toMatchObject({ status, body })
})

it('sends the smallest form that the browser takes, for good', async () => {
  // Brotli wins although the browser names it last: the server's preference counts, not the order
  // of the header.
  const brotli = await ask('/assets/app-1.js', { 'accept-encoding': 'gzip, deflate, br' })
  expect(brotli.body).toBe('brotli script')
  // The type has to be that of the script, not of the ".br" file that is really read.
  expect(brotli.headers).toMatchObject({
    'content-encoding': 'br',
    'content-type': 'text/javascript; charset=utf-8',
    'cache-control': expect.stringContaining('immutable'),
  })
  expect((await ask('/assets/app-1.js', { 'accept-encoding': 'gzip' })).body).toBe('gzip script')
  expect((await ask('/assets/app-1.js')).body).toBe('plain script')
})

it('says that a page has not changed', async () => {
  const { headers } = await ask('/en/creation')
  // "no-cache" lets the browser keep the page but makes it ask each time, which is what makes the
  // 304 below useful.
  expect(headers['cache-control']).toBe('no-cache')
  expect((await ask('/en/creation', { 'if-none-match': headers.etag ?? '' })).status).toBe(304)
})

it('lets pictures and scripts of a fixed name be used while they are asked for anew', async () => {
  const { headers } = await ask('/images/gift.webp')
  // These names stay the same when the content changes, so they can't be "immutable": fresh for 10
  // minutes, then for a day the old copy may serve while a new one is fetched.
  expect(headers['cache-control']).toBe('public, max-age=600, stale-while-revalidate=86400')
})

it('sends parts of a clip', async () => {
  // The range 0-0 is one byte, the smallest part there is. The address has no extension, yet the
  // type must be right.
  const part = await ask('/media/blob-1', { range: 'bytes=0-0' })
  expect(part.status).toBe(206)
  expect(part.headers['content-type']).toBe('video/mp4')
  // A start beyond the end can't be met at all, unlike an end that is too large, which is cut to
  // the size.
  expect((await ask('/media/blob-1', { range: 'bytes=999999999-' })).status).toBe(416)
  expect((await ask('/media/../server.ts')).status).toBe(404)
})
