import { readFile } from 'node:fs/promises'
import type { Plugin } from 'vite'
import { packCatalogs } from './packCatalogs.ts'

const codes = ['en', 'hi', 'jp', 'pt-br', 'pt-pt', 'zh-hans', 'zh-hant']
const id = 'virtual:catalogs'

/** Serves the seven catalogs as one module: the keys once, each language as a text to parse later. */
export function packedCatalogs(): Plugin {
  const fileOf = (code: string) => new URL(`../src/catalogs/${code}.json`, import.meta.url).pathname
  return {
    name: 'packed-catalogs',
    resolveId: (source) => (source === id ? `\0${id}` : null),
    async load(module) {
      if (module !== `\0${id}`) return null
      const catalogs: Record<string, unknown> = {}
      for (const code of codes) {
        this.addWatchFile(fileOf(code))
        catalogs[code] = JSON.parse(await readFile(fileOf(code), 'utf8'))
      }
      const { keys, values } = packCatalogs(catalogs)
      const texts = Object.entries(values).map(
        ([code, list]) => `${JSON.stringify(code)}: ${JSON.stringify(JSON.stringify(list))}`,
      )
      return `export const keys = ${JSON.stringify(JSON.stringify(keys))}\nexport const values = {${texts.join(',\n')}}`
    },
  }
}
