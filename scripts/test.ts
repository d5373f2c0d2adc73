/*
 * Runs all checks one after another: types, lint, format, unit tests, both builds and the browser
 * tests. A failed step does not stop the later ones, so one run shows everything that is broken.
 * Each step leaves a boolean in `steps`, while the two test runners also write JSON reports, from
 * which the summary takes its counts. The exit code follows the steps, not the counts.
 */
import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync, rmSync } from 'node:fs'
import { relative } from 'node:path'
import { findBrowser } from './findBrowser'

const UNIT_REPORT = 'test-results/unit.json'
const BROWSER_REPORT = 'test-results/browser.json'

/**
 * Blocks until the command ends. A command that cannot start or is killed by a signal has the
 * status null, which counts as failed too.
 */
const run = (command: string, args: string[], env: Record<string, string> = {}) =>
  spawnSync(command, args, { stdio: 'inherit', env: { ...process.env, ...env } }).status === 0

const tool = (name: string, ...args: string[]) => run(`node_modules/.bin/${name}`, args)

/** Without these fonts Japanese and Hindi show as boxes. */
const FONTS = ['fonts-noto-cjk', 'fonts-noto-core']

/**
 * Does nothing unless it runs as root on a Debian system. It has to come before the `findBrowser`
 * call below, which then finds a Chromium installed here.
 */
function installOnDebian() {
  if (process.getuid?.() !== 0 || !existsSync('/etc/debian_version')) return
  const has = (name: string) => spawnSync('dpkg', ['-s', name], { stdio: 'ignore' }).status === 0
  const missing = [...(findBrowser() ? [] : ['chromium']), ...FONTS.filter((name) => !has(name))]
  if (!missing.length) return
  // Keeps the package manager from stopping at a question that nobody answers.
  const quiet = { DEBIAN_FRONTEND: 'noninteractive' }
  run('apt-get', ['update', '-qq'], quiet)
  run('apt-get', ['install', '-y', '-qq', ...missing], quiet)
}

interface PlaywrightReport {
  stats?: { expected: number; flaky: number; unexpected: number }
}
interface VitestReport {
  numPassedTests?: number
  numFailedTests?: number
  testResults?: {
    name: string
    status: string
    /** Why the whole file did not run. */
    message: string
    assertionResults: { fullName: string; status: string; failureMessages: string[] }[]
  }[]
}
/**
 * A step that crashed may leave no report or half of one. The empty object then makes its counts 0
 * instead of ending the summary.
 */
function readReport<T extends object>(file: string): Partial<T> {
  try {
    return JSON.parse(readFileSync(file, 'utf8')) as T
  } catch {
    return {}
  }
}

installOnDebian()
const browser = findBrowser()
// A report of the run before would otherwise be counted again when a runner fails before it writes
// its own.
rmSync('test-results', { recursive: true, force: true })

/**
 * The values are worked out in the order written here, and the browser tests rely on it: they need
 * both builds done.
 */
const steps = {
  types: tool('tsc', '--noEmit') && tool('tsc', '--noEmit', '-p', 'tsconfig.tools.json'),
  lint: tool('eslint', '.', '--max-warnings', '0'),
  format: tool('prettier', '--check', '--log-level', 'warn', '.'),
  'unit tests': tool(
    'vitest',
    'run',
    '--reporter=default',
    '--reporter=json',
    `--outputFile=${UNIT_REPORT}`,
  ),
  build: run('npm', ['run', '--silent', 'build']),
  'build with ads': run('npm', ['run', '--silent', 'build:ads']),
  'browser tests':
    browser !== undefined &&
    // Both copies are built by now: the project that builds one is no test.
    run('node_modules/.bin/playwright', ['test', '--project=app', '--project=ads', '--no-deps'], {
      CHROMIUM: browser,
      PLAYWRIGHT_JSON_OUTPUT_NAME: BROWSER_REPORT,
    }),
}

// The browser tests write hundreds of lines below what the unit tests had to say.
const unit = readReport<VitestReport>(UNIT_REPORT)
for (const { name, status, message, assertionResults } of unit.testResults ?? []) {
  if (status === 'passed') continue
  console.log(`\n${relative('.', name)} ${message}`)
  for (const { fullName, status, failureMessages } of assertionResults)
    if (status === 'failed') console.log(`  ${fullName}\n  ${failureMessages.join('\n  ')}`)
}

/**
 * Without a browser that step is false as well, so a run that skipped it ends with exit code 1.
 */
const failed = Object.entries(steps).filter(([, ok]) => !ok)
for (const [name] of failed) console.log(`FAILED: ${name}`)
if (!browser) console.log('The browser tests did not run: install Chromium or Google Chrome.')

const { stats } = readReport<PlaywrightReport>(BROWSER_REPORT)
/**
 * A flaky test failed at first and passed when repeated, so it counts as passed: 120 unit tests,
 * 30 expected and 1 flaky give 151.
 */
const passed = (unit.numPassedTests ?? 0) + (stats?.expected ?? 0) + (stats?.flaky ?? 0)
const broken = (unit.numFailedTests ?? 0) + (stats?.unexpected ?? 0)
// A step that failed without a failing test (types, a crash) must not read as "0 failed".
console.log(`${passed} passed, ${broken || failed.length} failed`)
process.exit(failed.length ? 1 : 0)
