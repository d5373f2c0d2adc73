/*
 * Shows the backend text stored under the key terms_service, in the page's locale and under a
 * translated title.
 */
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { PublicSettingDocument } from './legal/PublicSettingDocument'

export default function TermsOfServicePage() {
  const t = useTexts('personal.settingsItems')
  return (
    <PublicSettingDocument locale={useLocale()} title={t('terms')} settingKey="terms_service" />
  )
}
