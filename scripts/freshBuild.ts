import { spawnSync } from 'node:child_process'
import { existsSync, readdirSync, statSync } from 'node:fs'
import { join } from 'node:path'

/** Builds each folder that it is given if that is missing or older than the code. */
const builtBy: Record<string, string> = { dist: 'build', 'build/ads': 'build:ads' }

const folders = ['src', 'public', 'scripts']
const files = ['index.html', 'package.json', 'package-lock.json', 'tsconfig.json', 'vite.config.ts']
// With the folders themselves: a file that is gone changes nothing else.
const inFolders = folders.flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => join(folder, file)),
)
const changed = (file: string) => statSync(file).mtimeMs
const lastChange = Math.max(...[...folders, ...files, ...inFolders].map(changed))

for (const folder of process.argv.slice(2)) {
  // Compressing comes last. What was changed while the pages were drawn is newer than the manifest.
  const isWhole = existsSync(join(folder, 'index.html.br'))
  if (isWhole && changed(join(folder, '.vite/manifest.json')) > lastChange) continue
  const { status } = spawnSync('npm', ['run', '--silent', builtBy[folder]!], { stdio: 'inherit' })
  if (status !== 0) process.exit(1)
}
