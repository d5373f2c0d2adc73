/*
 * Lists the regions and saves one as soon as it is tapped, without a separate save button. The
 * marked region comes from the user store, while `wanted` just tells which row shows that it is
 * being saved. A failed save therefore leaves the mark where the store has it.
 */
import { useMemo, useState } from 'react'
import { useLocale } from '#/core/language/locale'
import { useUserStore } from '#/core/session/useUserStore'
import { useTexts } from '#/core/language/texts'
import { useBusy } from '#/core/requests/useBusy'
import { useInBrowser } from '#/ui/BrowserOnly'
import { toast } from '#/ui/feedback'
import { ChoiceScreen } from './choices/ChoiceScreen'
import { listRegions } from './choices/regions'
import { savePreference } from './choices/savePreference'

/** Where somebody is from, which stands beside their comments. */
export default function RegionSettingsPage() {
  const locale = useLocale()
  const t = useTexts('personal')
  const current = useUserStore((session) => session.user?.preferredCountry ?? '')
  const [wanted, want] = useState('')
  const [saving, during] = useBusy()
  // Browsers name regions each in their own way, and otherwise than the static page would.
  const inBrowser = useInBrowser()
  // Empty until the code runs in a browser, then rebuilt when the language changes, because the
  // names depend on it.
  const regions = useMemo(() => (inBrowser ? listRegions(locale) : []), [inBrowser, locale])

  const choose = (code: string) =>
    during(async () => {
      // Tapping the region already in use sends no request and shows no message.
      if (code === current) return
      want(code)
      if (await savePreference({ preferredCountry: code }, locale)) {
        toast.success(t('regionUpdateSuccess'))
      }
    })
  return (
    <ChoiceScreen
      title={t('settingsItems.region')}
      choices={regions}
      chosen={inBrowser ? current : ''}
      saving={saving ? wanted : null}
      onChoose={(code) => void choose(code)}
    />
  )
}
