import { useLocale } from '#/core/locale'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { ScreenState } from '#/ui/states/ScreenState'
import { SystemNotificationList } from './system/SystemNotificationList'

/** The system notifications alone, for people who come from the short videos. */
export default function ShortVideoNotificationsPage() {
  const locale = useLocale()
  return (
    <BrowserOnly fallback={<ScreenState is="loading" />}>
      <SystemNotificationList locale={locale} />
    </BrowserOnly>
  )
}
