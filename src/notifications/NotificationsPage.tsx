import { BrowserOnly } from '#/ui/BrowserOnly'
import { CenterLoading } from './CenterLoading'
import { NotificationCenterLayout } from './NotificationCenterLayout'

/** System notifications and group chats. */
export default function NotificationsPage() {
  return (
    <BrowserOnly fallback={<CenterLoading />}>
      <NotificationCenterLayout />
    </BrowserOnly>
  )
}
