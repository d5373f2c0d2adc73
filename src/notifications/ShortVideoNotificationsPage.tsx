/*
 * Shows the list of system notifications under the tabs of the notification centre, without
 * mounting the group chats. The tabs do not switch anything in place: a press leads to the full
 * centre at its own address. Marking all as read stays here and reaches the list as a rising
 * number.
 */
import { useState } from 'react'
import { useNavigate, useSearchParams } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { CenterLoading } from './center/CenterLoading'
import { NotificationCenterTabs } from './center/NotificationCenterTabs'
import { SystemNotificationList } from './system/SystemNotificationList'
import { readCenterAddress } from './center/useCenterAddress'
import styles from './center/NotificationCenterLayout.module.css'

/** The system notifications alone, for people who come from the short videos. */
export default function ShortVideoNotificationsPage() {
  return (
    <BrowserOnly fallback={<CenterLoading />}>
      <ShortVideoNotifications />
    </BrowserOnly>
  )
}

/**
 * Kept apart from the page so that its hooks, which read the address, run inside BrowserOnly.
 */
function ShortVideoNotifications() {
  const locale = useLocale()
  const navigate = useNavigate()
  const { view } = readCenterAddress(useSearchParams()[0])
  const [markAllSignal, setMarkAllSignal] = useState(0)
  return (
    <div className={styles.center}>
      <NotificationCenterTabs
        locale={locale}
        activeTab={view}
        onTabChange={(tab) => {
          // A press on the system tab leads away as well, to the full centre without a query.
          const query = tab === 'groups' ? '?center=groups' : ''
          // Without replace this adds an entry to the history, so a step back returns to this
          // page.
          void navigate(localePath(locale, `/notifications${query}`), { preventScrollReset: true })
        }}
        onMarkAllRead={() => setMarkAllSignal(markAllSignal + 1)}
      />
      <div className={styles.view}>
        <SystemNotificationList
          locale={locale}
          active={view === 'system'}
          markAllReadSignal={markAllSignal}
        />
      </div>
    </div>
  )
}
