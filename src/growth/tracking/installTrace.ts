import { copyText } from '#/core/copyText'

/** Ties an installed app to the click on the download page that led to it, by way of the clipboard. */
export const INSTALL_TRACE_PREFIX = 'mivoai-trace:'

/** Called right before a download starts. */
export async function writeInstallTraceToClipboard(traceId: string): Promise<void> {
  if (traceId) await copyText(INSTALL_TRACE_PREFIX + traceId)
}
