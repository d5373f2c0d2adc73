import { inTime } from '#/core/requests/inTime'
import { reportApkAttribution } from '#/data/apk/apkAttribution'
import {
  readStoredUtm,
  readUtmFromLocationSearch,
  UTM_NAMES,
  type UtmValues,
} from './utmAttribution'

/** Nobody waits longer than this to sign up because a statistics service is slow. */
const PATIENCE_MS = 3000

/** The campaign of the download that this device was matched with, if any. */
async function lookupApkAttribution(): Promise<UtmValues | null> {
  const { collectDeviceInfo } = await import('./deviceInfo')
  const answer = await reportApkAttribution(await collectDeviceInfo())
  return answer.success && answer.data?.found === true ? answer.data : null
}

/**
 * The campaign that a new account is counted for: the values given, else the address, else what is
 * remembered, else the installed package. An empty value counts as an answer and ends the search.
 */
export async function resolveRegisterUtmAttribution(given: UtmValues = {}): Promise<UtmValues> {
  const sources = [
    given,
    readUtmFromLocationSearch(),
    readStoredUtm(),
    await inTime(
      lookupApkAttribution().catch(() => null),
      PATIENCE_MS,
      null,
    ),
  ]
  const found: UtmValues = {}
  for (const name of UTM_NAMES) {
    const value = sources.map((source) => source?.[name]).find((text) => text != null)
    if (value) found[name] = value
  }
  return found
}
