import { useEffect } from 'react'
import { handOverOAuthResult, handOverScript } from './oauth/oauthPopup'

/**
 * Where the provider leads the sign-in popup back to. The script in the static page has mostly
 * closed the window before any of this runs.
 */
export default function OAuthPopupCallbackPage() {
  useEffect(handOverOAuthResult, [])
  return <script dangerouslySetInnerHTML={{ __html: handOverScript }} suppressHydrationWarning />
}
