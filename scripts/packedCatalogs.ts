/*
 * Reads the JSON files of the catalog folder when the virtual module is loaded, lets
 * `packCatalogs` split them into shared keys and lists of values, and returns module source made
 * of both.
 */
import { readdir, readFile } from 'node:fs/promises'
import { join, parse } from 'node:path'
import type { Plugin } from 'vite'
import { packCatalogs } from './packCatalogs.ts'

const folder = join(import.meta.dirname, '../src/catalogs')
const id = 'virtual:catalogs'

/** Serves all catalogs as one module: the keys once, each language as a text to parse later. */
export function packedCatalogs(): Plugin {
  return {
    name: 'packed-catalogs',
    resolveId: (source) => (source === id ? `\0${id}` : null),
    async load(module) {
      if (module !== `\0${id}`) return null
      const catalogs: Record<string, unknown> = {}
      // Sorted, so the order of the keys, which the first catalog leads, does not hang on how the
      // disk lists its files.
      for (const name of (await readdir(folder)).sort()) {
        const { name: code, ext } = parse(name)
        if (ext !== '.json') continue
        const file = join(folder, name)
        this.addWatchFile(file)
        catalogs[code] = JSON.parse(await readFile(file, 'utf8'))
      }
      const { keys, values } = packCatalogs(catalogs)
      // Stringified twice: once to JSON, once more to a string literal that holds it. `[0]`
      // becomes `"[0]"`.
      const texts = Object.entries(values).map(
        ([code, list]) => `${JSON.stringify(code)}: ${JSON.stringify(JSON.stringify(list))}`,
      )
      return `export const keys = ${JSON.stringify(JSON.stringify(keys))}\nexport const values = {${texts.join(',\n')}}`
    },
  }
}
