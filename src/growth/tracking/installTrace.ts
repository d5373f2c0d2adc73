import { copyText } from '#/core/copyText'

/** Ties an installed app to the click on the download page that led to it, by way of the clipboard. */
const PREFIX = 'mivoai-trace:'

/** Called right before a download starts. */
export async function writeInstallTraceToClipboard(traceId: string): Promise<void> {
  if (traceId) await copyText(PREFIX + traceId)
}

/** What the download page has left; "" for a clipboard that holds something else. */
export async function readInstallTrace(): Promise<string> {
  try {
    const { ClipboardPlugin } = await import('#/core/native/ownPlugins')
    const { value } = await ClipboardPlugin.read()
    return value.startsWith(PREFIX) ? value.slice(PREFIX.length).trim() : ''
  } catch {
    return ''
  }
}
