import { InviteCodeCapture } from '#/auth/InviteCodeCapture'
import { useSplashIsOver } from '#/data/ads/useSplashIsOver'
import { GuestDownloadPopup } from '#/growth/download/GuestDownloadPopup'
import { IncompatibleBrowserPrompt } from '#/growth/download/IncompatibleBrowserPrompt'

/** What is told to people who are new here. It opens over a page that stands, so it loads late. */
export default function NewVisitorPieces() {
  return (
    <>
      <InviteCodeCapture />
      {useSplashIsOver() && (
        <>
          <IncompatibleBrowserPrompt />
          <GuestDownloadPopup />
        </>
      )}
    </>
  )
}
