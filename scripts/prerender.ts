/*
 * Writes the finished HTML of each screen in each locale, then the 404 page and the root page, and
 * compresses the folder last, when all of them stand. `writePage` fills the built `index.html`,
 * used as a template, with rendered markup, links to the screen's chunks from the manifest, early
 * scripts and its own head texts. The app build with its manifest and the prerender bundle must
 * exist before this runs.
 */
import { mkdir, readFile, writeFile } from 'node:fs/promises'
import { dirname, join, resolve } from 'node:path'
import type * as Pages from '../src/prerender'
import { minify } from 'vite'
import { compressFolder } from './compressFolder'
import { firstRequests } from './firstRequests'

interface Chunk {
  file: string
  css?: string[]
  imports?: string[]
}

const dist = resolve(import.meta.dirname, '..', process.env.DIST_DIR ?? 'dist')
const pages = (await import(
  new URL('../build/prerender/prerender.js', import.meta.url).href
)) as typeof Pages
/**
 * Kept in memory for all pages, since the last `writePage` overwrites this very file.
 */
let template = await readFile(join(dist, 'index.html'), 'utf8')
const manifest = JSON.parse(await readFile(join(dist, '.vite/manifest.json'), 'utf8')) as Record<
  string,
  Chunk
>

/**
 * Walks the static imports depth first. A chunk's own styles follow those of its imports, so they
 * win: if `a` imports `b`, the order is `b.css`, `a.css`. `seen` is shared by the whole walk,
 * which ends cycles and lists a shared chunk once.
 */
function filesOf(id: string, seen = new Set<string>()): { styles: string[]; scripts: string[] } {
  const chunk = manifest[id]
  if (!chunk || seen.has(id)) return { styles: [], scripts: [] }
  seen.add(id)
  const inner = (chunk.imports ?? []).map((name) => filesOf(name, seen))
  return {
    styles: [...inner.flatMap((part) => part.styles), ...(chunk.css ?? [])],
    scripts: [...inner.flatMap((part) => part.scripts), chunk.file],
  }
}

const { code: earlyRequests } = await minify(
  'earlyRequests.js',
  await readFile(new URL('earlyRequests.js', import.meta.url), 'utf8'),
)

// The comments of the template's own scripts are for us. Old web views run these, so the syntax stays.
for (const [script] of template.matchAll(/(?<=<script>).*?(?=<\/script>)/gs)) {
  const { code } = await minify('inline.js', script, { compress: false })
  // A function as replacement, because in a string `$&` or `$'` within the code would be read as a
  // pattern.
  template = template.replace(script, () => code)
}

const asHtml = (text: string) => text.replace(/[&<"]/g, (char) => `&#${char.charCodeAt(0)};`)

async function writePage(path: string, file: string, screen?: string) {
  const { html, route } = await pages.render(path)
  const { styles, scripts } = filesOf(screen ? `src/${screen}.tsx` : '')
  // What the template already links is not linked again.
  const missing = (name: string) => !template.includes(`"/${name}"`)
  const links = [
    ...styles.filter(missing).map((name) => `<link rel="stylesheet" crossorigin href="/${name}">`),
    ...scripts
      .filter(missing)
      .map((name) => `<link rel="modulepreload" crossorigin href="/${name}">`),
  ].join('')
  let page = template
    // The entry's styles come first, then the screen's: a later one wins.
    .replace('</head>', () => `${links}</head>`)
    .replace('<div id="app"></div>', () => `<div id="app" data-route="${route}">${html}</div>`)
  // Drops the locale: `/en/creation` gives `creation`.
  const requests = firstRequests[path.split('/').slice(2).join('/')]
  // `/en/index.html` does not start with `/en/creation`, so that page first corrects its address;
  // `/en/creation/index.html` does and needs no correction. The correction comes before the early
  // requests and keeps the query.
  const early = [
    // A locale's own address serves the home, which goes by its path.
    screen && !`/${file}`.startsWith(path)
      ? `history.replaceState(null,'','${path}'+location.search);`
      : '',
    requests ? earlyRequests.replace('FIRST_REQUESTS', () => JSON.stringify(requests)) : '',
  ].join('')
  if (early) {
    // Before the links, so that neither waits for the other.
    page = page.replace('<link rel="stylesheet"', (link) => `<script>${early}</script>${link}`)
  }
  if (/group-chats\/(create|search)/.test(path)) {
    page = page.replace(/<!--languages-->.*?<!--\/languages-->/s, '')
  }
  const head = pages.ownHead(path)
  if (head) {
    page = page
      .replace(/(?<=<title>)[^<]*/, () => asHtml(head.title))
      .replace(/(?<=<meta name="description" content=")[^"]*/, () => asHtml(head.description))
  }
  const target = join(dist, file)
  await mkdir(dirname(target), { recursive: true })
  await writeFile(target, page)
}

const started = Date.now()
/**
 * Starts with the two pages written after the loop. With 3 locales of 10 screens each it ends at 2
 * + 3 × 11 = 35.
 */
let count = 2
for (const locale of pages.locales) {
  // It leads to the creation home, and without a detour.
  await writePage(`/${locale}/creation`, `${locale}/index.html`, pages.screens.creation)
  for (const [path, screen] of Object.entries(pages.screens)) {
    await writePage(`/${locale}/${path}`, `${locale}/${path}/index.html`, screen)
    count++
  }
  count++
}
await writePage('/not/a/page', '404.html')
await writePage('/', 'index.html')
await compressFolder(dist)
console.log(`${count} pages in ${((Date.now() - started) / 1000).toFixed(1)} s`)
