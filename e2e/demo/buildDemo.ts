import { mkdtemp } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from 'vite'

/**
 * Builds the pages that show media parts by themselves, for measurements and browser tests only.
 * Gives the folder to serve.
 */
export async function buildDemo(): Promise<string> {
  const outDir = await mkdtemp(join(tmpdir(), 'media-demo-'))
  await build({
    root: import.meta.dirname,
    configFile: join(import.meta.dirname, '../../vite.config.ts'),
    publicDir: join(import.meta.dirname, '../../public'),
    logLevel: 'error',
    build: { outDir, emptyOutDir: true },
  })
  return outDir
}
