import { useEffect } from 'react'
import { reportAppInstallOnce } from './reportAppInstallOnce'

/** Two reports side by side would count as two installs. */
let running: Promise<void> | undefined

/** Tells once that this app was installed, and from which download. */
export function AppInstallReporter() {
  useEffect(() => void (running ??= reportAppInstallOnce()), [])
  return null
}
