/*
 * Picks the address for the visitor's system and takes the visitor there, by a press or by itself.
 * Both ways go through `download`, which writes the trace, sends the reports and only then leaves
 * the page. Two refs guard it: one against presses in quick succession, the other against a second
 * automatic start.
 */
import { useEffect, useEffectEvent, useRef, useState, type MouseEvent } from 'react'
import { useSearchParams } from 'react-router'
import { outsideAddress } from '#/core/addresses/safeAddresses'
import { generateNonce } from '#/core/generateNonce'
import { useTexts } from '#/core/language/texts'
import { reportApkDownloadRecord } from '#/data/attribution/reportApkDownloadRecord'
import { trackLandingPageClick } from '#/data/tracking/landingEvents'
import { writeInstallTraceToClipboard } from '#/growth/tracking/installTrace'
import { useInBrowser } from '#/ui/BrowserOnly'
import { toast } from '#/ui/feedback'
import { isAndroidWeb, isIOSWeb } from '../downloadPaths'
import { LANDING_PAGE_ID } from './landingPage'
import { reportOnceTaken } from './reportOnceTaken'
import { useApkDownloadTargets } from './useApkDownloadTargets'

/** Time for the reports to leave before the page does. */
const HEAD_START_MS = 100
/** The page stays while the browser begins to download: until people see that, they press again. */
const UNSEEN_MS = 3000

const platformOf = () => (isIOSWeb() ? 'ios' : isAndroidWeb() ? 'android' : 'unsupported')

/** Starts the download for the visitor's system: by a press, or by itself once it is known. */
export function useAppDownload(startsByItself: boolean) {
  const t = useTexts('components.downloadLanding')
  // Null outside the browser, which keeps `isBusy` true until the system can be read.
  const platform = useInBrowser() ? platformOf() : null
  const { url, iosUrl, loading, askAgain } = useApkDownloadTargets()
  const [, setQuery] = useSearchParams()
  const [isTipOpen, setTipOpen] = useState(false)
  const leaving = useRef(false)
  const hasStarted = useRef(false)

  // Everything but iOS gets `url`, unsupported systems included.
  const target = platform && outsideAddress(platform === 'ios' ? iosUrl : url)
  const isBusy = !platform || loading

  const download = (event?: MouseEvent) => {
    if (isBusy || leaving.current) return
    if (!target) {
      toast.warning(t('downloadUnavailable'))
      return askAgain()
    }
    // A ref takes effect at once, so a second press is stopped even before the next render.
    leaving.current = true
    // The clipboard and the click report carry the same id.
    const traceId = generateNonce()
    void writeInstallTraceToClipboard(traceId)
    if (platform === 'ios') setTipOpen(true)
    else void reportApkDownloadRecord()
    reportOnceTaken(() =>
      trackLandingPageClick(undefined, {
        landing_page_id: LANDING_PAGE_ID,
        tab_key: 'download',
        tab_name: t('downloadApp'),
        trace_id: traceId,
        event,
      }),
    )
    // Both timers count from the press: the address opens after 100 ms, and presses count again
    // after 3000 ms.
    setTimeout(() => window.location.assign(target), HEAD_START_MS)
    setTimeout(() => (leaving.current = false), UNSEEN_MS)
  }

  // An effect event sees the latest `target` and `download` without making the effect depend on
  // them.
  const start = useEffectEvent(() => {
    // Set before the attempt: without a target `download` asks again, `isBusy` goes on and off,
    // and the effect would otherwise start over with each answer.
    hasStarted.current = true
    download()
    // With no target the parameter stays, so a reload tries once more.
    if (!target) return
    // Who comes back to the page has the app already.
    const withoutStart = (query: URLSearchParams) => {
      query.delete('auto_download')
      return query
    }
    setQuery(withoutStart, { replace: true, preventScrollReset: true })
  })
  useEffect(() => {
    if (startsByItself && !isBusy && !hasStarted.current) start()
  }, [startsByItself, isBusy])

  return {
    isBusy,
    isReady: Boolean(target),
    download,
    isTipOpen,
    closeTip: () => setTipOpen(false),
  }
}
