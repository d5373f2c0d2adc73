import { BrowserOnly } from '#/ui/BrowserOnly'
import { ScreenState } from '#/ui/states/ScreenState'
import { NotificationCenterLayout } from './NotificationCenterLayout'

/** System notifications and group chats. */
export default function NotificationsPage() {
  return (
    <BrowserOnly fallback={<ScreenState is="loading" />}>
      <NotificationCenterLayout />
    </BrowserOnly>
  )
}
