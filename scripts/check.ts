/*
 * Runs all checks at once as child processes and reports each as it ends. The exit code is 0 only
 * if every one succeeded.
 */
import { spawn } from 'node:child_process'

/** Types, lint and unit tests side by side; the quick answer while working. */
const steps = {
  types: ['tsc', '--noEmit'],
  'types of tools and tests': ['tsc', '--noEmit', '-p', 'tsconfig.tools.json'],
  lint: [
    'eslint',
    '.',
    '--max-warnings',
    '0',
    '--cache',
    '--cache-location',
    'node_modules/.cache/eslint',
  ],
  format: ['prettier', '--check', '--log-level', 'warn', '.', '--cache'],
  'unit tests': ['vitest', 'run'],
}

const results = await Promise.all(
  Object.entries(steps).map(
    ([name, [command = '', ...args]]) =>
      new Promise<boolean>((resolve) => {
        // The path is relative, so this has to be started from the project's root.
        const run = spawn(`node_modules/.bin/${command}`, args)
        // Held back until the end, so that the outputs of parallel steps do not mix.
        const output: Buffer[] = []
        run.stdout.on('data', (part: Buffer) => output.push(part))
        run.stderr.on('data', (part: Buffer) => output.push(part))
        run.on('close', (code) => {
          console.log(`${code === 0 ? 'ok    ' : 'FAILED'} ${name}`)
          if (code !== 0 || name === 'unit tests') console.log(Buffer.concat(output).toString())
          // A failure resolves to false instead of rejecting, so that the other steps still finish
          // and report.
          resolve(code === 0)
        })
      }),
  ),
)
process.exit(results.every(Boolean) ? 0 : 1)
