/*
 * Puts the notification centre inside BrowserOnly, with the centre's own loading state as the
 * fallback.
 */
import { BrowserOnly } from '#/ui/BrowserOnly'
import { CenterLoading } from './center/CenterLoading'
import { NotificationCenterLayout } from './center/NotificationCenterLayout'

/** System notifications and group chats. */
export default function NotificationsPage() {
  return (
    <BrowserOnly fallback={<CenterLoading />}>
      <NotificationCenterLayout />
    </BrowserOnly>
  )
}
