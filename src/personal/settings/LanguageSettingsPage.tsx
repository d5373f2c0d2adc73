/*
 * Lets people pick a language and applies it on saving. The choice is local state until then, so
 * tapping a language changes nothing else. Saving goes in a fixed order: the account first, then
 * this device's storage, then the address, which is what switches the texts.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { useNavigate } from 'react-router'
import {
  addressIn,
  isValidLocale,
  LOCALE_STORAGE_KEY,
  useLocale,
  type Locale,
} from '#/core/language/locale'
import { safeLocal } from '#/core/safeStorage'
import { useTexts } from '#/core/language/texts'
import { useBusy } from '#/core/requests/useBusy'
import { KvButton } from '#/ui/controls/KvButton'
import { toast } from '#/ui/feedback'
import { ChoiceScreen } from './choices/ChoiceScreen'
import { savePreference } from './choices/savePreference'

const LANGUAGE_OPTIONS: Locale[] = ['en', 'zh-hans', 'zh-hant', 'jp', 'hi', 'pt-br', 'pt-pt']

/** The language of the account and, through the address, of every screen. */
export default function LanguageSettingsPage() {
  const locale = useLocale()
  const t = useTexts('personal')
  const names = useTexts('personal.languageNames')
  const common = useTexts('components.common')
  const navigate = useNavigate()
  // Starts from the address; the stored choice is read after mounting. With `en` in the address
  // and `jp` stored, `jp` becomes selected and the save button is enabled, since it compares with
  // the address.
  const [selected, select] = useState(locale)
  const [saving, during] = useBusy()

  const selectStored = useEffectEvent(() => {
    const stored = safeLocal.get(LOCALE_STORAGE_KEY)
    if (isValidLocale(stored)) select(stored)
  })
  useEffect(() => selectStored(), [])

  const save = () =>
    during(async () => {
      // When the account could not be updated, storage and address stay as they were, so the three
      // do not drift apart.
      if (!(await savePreference({ preferredLanguage: selected }, locale))) return
      safeLocal.set(LOCALE_STORAGE_KEY, selected)
      toast.success(t('languageUpdateSuccess'))
      // Wherever people are by now.
      await navigate(addressIn(selected), { replace: true })
    })

  return (
    <ChoiceScreen
      title={t('settingsItems.language')}
      choices={LANGUAGE_OPTIONS.map((code) => ({ code, name: names(code) }))}
      chosen={selected}
      onChoose={(code) => select(code as Locale)}
      footer={
        <KvButton
          look="primary"
          disabled={saving || selected === locale}
          onClick={() => void save()}
        >
          {saving ? common('loading') : t('languageSave')}
        </KvButton>
      }
    />
  )
}
