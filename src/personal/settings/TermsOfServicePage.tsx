import { useLocale } from '#/core/locale'
import { useTexts } from '#/core/texts'
import { PublicSettingDocument } from './legal/PublicSettingDocument'

export default function TermsOfServicePage() {
  const t = useTexts('personal.settingsItems')
  return (
    <PublicSettingDocument locale={useLocale()} title={t('terms')} settingKey="terms_service" />
  )
}
