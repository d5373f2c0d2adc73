import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'

const exists = (file: string) => {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}

const installedChrome = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  'C:\\Program Files (x86)\\Google\\Chrome\\Application\\chrome.exe',
  '/opt/google/chrome/chrome',
]

/** The browser for tests: `CHROMIUM`, one on the PATH, or an installed Chrome. */
export function findBrowser(): string | undefined {
  const onPath = (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) => ['chromium', 'google-chrome'].map((name) => join(folder, name)))
  return [process.env.CHROMIUM, ...onPath, ...installedChrome].find(
    (file) => file !== undefined && file !== '' && exists(file),
  )
}

/** Chromium refuses to start with its sandbox as root; everybody else keeps it. */
export const browserOptions = () => ({
  executablePath: findBrowser(),
  chromiumSandbox: process.getuid?.() !== 0,
})
