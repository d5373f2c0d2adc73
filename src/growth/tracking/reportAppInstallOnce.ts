import { ClipboardPlugin } from '#/core/native/ownPlugins'
import { isNativeShell } from '#/core/native/shell'
import { safeLocal } from '#/core/safeStorage'
import { wait } from '#/core/wait'
import { trackAppInstall } from '#/data/tracking/webSdk'
import { INSTALL_TRACE_PREFIX } from './installTrace'

const REPORTED_KEY = 'mivoai_app_install_reported'
const LOOK_EVERY_MS = 100
const GIVE_UP_MS = 10_000

/** What the download page has left; "" for a clipboard that holds something else. */
async function readTrace(): Promise<string> {
  try {
    const { value } = await ClipboardPlugin.read()
    return value.startsWith(INSTALL_TRACE_PREFIX)
      ? value.slice(INSTALL_TRACE_PREFIX.length).trim()
      : ''
  } catch {
    return ''
  }
}

/** Whether the tracking script, which loads beside the app, has come. */
async function canTakeInstalls(): Promise<boolean> {
  const start = Date.now()
  for (;;) {
    await wait(LOOK_EVERY_MS)
    if (typeof window.WebSDK?.track?.appInstall === 'function') return true
    if (Date.now() - start >= GIVE_UP_MS) return false
  }
}

/** On the first start of the installed app; a start without the tracking script leaves it to the next. */
export async function reportAppInstallOnce(): Promise<void> {
  if (!isNativeShell() || safeLocal.get(REPORTED_KEY) === '1') return
  const traceId = await readTrace()
  if (!(await canTakeInstalls())) return
  const isTaken = trackAppInstall({ traceId, attributionFlag: traceId ? 1 : 0 })
  if (isTaken) safeLocal.set(REPORTED_KEY, '1')
}
