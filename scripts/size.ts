/*
 * Prints a table of the English pages in the build folder: scripts, styles and the page itself, in
 * thousands of bytes. It reads finished files, so the build and its compression have to come
 * first.
 */
import { readdirSync, readFileSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { brotliCompressSync } from 'node:zlib'

/** For each route, what its page asks for before the first screen stands, as brotli sends it. */
const root = 'dist/en'
const pages = readdirSync(root, { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('index.html'))
  .sort()

/**
 * A file without a compressed copy counts with its plain size.
 */
const sent = (file: string) => {
  try {
    return statSync(join('dist', `${file}.br`)).size
  } catch {
    return statSync(join('dist', file)).size
  }
}
/**
 * Joins the contents of the tags that have no `src` and compresses them as one text. These bytes
 * are part of the page column too, so the columns must not be added up.
 */
const inline = (page: string, tag: string) =>
  brotliCompressSync(
    [...page.matchAll(new RegExp(`<${tag}(?![^>]* src=)[^>]*>(.*?)</${tag}>`, 'gs'))]
      .map((match) => match[1])
      .join('\n'),
  ).length
const kB = (bytes: number) => (bytes / 1000).toFixed(1).padStart(8)

console.log(`${'route'.padEnd(40)}  script kB  style kB  page kB`)
for (const file of pages) {
  const page = readFileSync(join(root, file), 'utf8')
  const links = (pattern: RegExp) =>
    [...page.matchAll(pattern)].reduce((sum, match) => sum + sent(match[1]!), 0)
  const scripts =
    links(/<script[^>]* src="([^"]+)"/g) +
    links(/<link rel="modulepreload"[^>]* href="([^"]+)"/g) +
    inline(page, 'script')
  const styles = links(/<link rel="stylesheet"[^>]* href="([^"]+)"/g) + inline(page, 'style')
  // `creation/index.html` becomes `/en/creation`, and the bare `index.html` becomes `/en/`.
  const route = `/en/${file.replace(/\/?index\.html$/, '')}`
  console.log(`${route.padEnd(40)}  ${kB(scripts)}  ${kB(styles)} ${kB(sent(`en/${file}`))}`)
}
