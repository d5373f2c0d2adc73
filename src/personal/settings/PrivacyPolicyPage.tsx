/*
 * Shows the public document stored under the `privacy_policy` key, in the current language and
 * under a translated title.
 */
import { useLocale } from '#/core/locale'
import { useTexts } from '#/core/texts'
import { PublicSettingDocument } from './legal/PublicSettingDocument'

export default function PrivacyPolicyPage() {
  const t = useTexts('personal.settingsItems')
  return (
    <PublicSettingDocument locale={useLocale()} title={t('privacy')} settingKey="privacy_policy" />
  )
}
