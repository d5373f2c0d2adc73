/*
 * Draws the header of the notification centre from the locale, the active tab and two callbacks.
 * Labels, unread counts and the state of marking all as read are fetched here through hooks, so
 * the pages that use it need not pass them in. It changes nothing itself: which view is shown and
 * what gets marked is up to the owner.
 */
import { CheckCheck } from 'lucide-react'
import { useTexts } from '#/core/language/texts'
import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'
import { useNotificationStore } from '#/data/notifications/useNotificationStore'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { moveFocusByArrow } from '#/ui/controls/moveFocusByArrow'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import { getGroupChatLabels } from '#/group-chat/groupChatLabels'
import { useIsMarkingAll } from '../system/useSystemNotifications'
import type { CenterView } from './useCenterAddress'
import styles from './NotificationCenterTabs.module.css'

interface Props {
  locale: string
  activeTab: CenterView
  /** Called by every click, on the active tab too. */
  onTabChange: (tab: CenterView) => void
  /**
   * Reports the press only; the owner turns it into a signal for the list in view.
   */
  onMarkAllRead: () => void
}

/** More characters than these leave a phone's header no room for the words of the button. */
const SHORT_LABELS = 10

/** The header of the notification centre: its two views, and a way to be done with all that is unread. */
export function NotificationCenterTabs({ locale, activeTab, ...props }: Props) {
  const markAllRead = useTexts('personal.notificationList', locale)('markAllRead')
  const { systemNotifications, groupChats } = getGroupChatLabels(locale)
  // The labels are measured in the current language, so the same header can be long in one and
  // short in another. Labels of 6 and 5 characters make 11 and are long; 5 and 5 are not.
  const isLong = (systemNotifications + groupChats).length > SHORT_LABELS
  // The store hooks sit inside the array, so both entries have to be built on each render, never
  // under a condition. The const assertion keeps view as 'system' or 'groups' instead of a plain
  // string, which onTabChange would not accept.
  const tabs = [
    {
      view: 'system',
      label: systemNotifications,
      unread: useNotificationStore((store) => store.unreadCount),
    },
    { view: 'groups', label: groupChats, unread: useGroupChatStore((store) => store.unreadCount) },
  ] as const
  // The same holds for useIsMarkingAll further down, which is called among the props. In the tabs,
  // a badge shortens 100 and more to '99+' for the eye, while its aria-label keeps the exact
  // number.
  return (
    <MobilePageHeader
      locale={locale}
      className={`${styles.header} ${isLong ? styles.long : ''}`}
      rightArea={
        <SteadyButton
          className={styles.markAll}
          aria-label={markAllRead}
          resting={useIsMarkingAll()}
          onClick={props.onMarkAllRead}
        >
          <span>{markAllRead}</span>
          <CheckCheck size={14} aria-hidden />
        </SteadyButton>
      }
    >
      <div
        role="tablist"
        aria-label={systemNotifications}
        className={styles.tabs}
        onKeyDown={moveFocusByArrow}
      >
        {tabs.map(({ view, label, unread }) => (
          <button
            key={view}
            type="button"
            role="tab"
            aria-selected={view === activeTab}
            tabIndex={view === activeTab ? 0 : -1}
            className={styles.tab}
            onClick={() => props.onTabChange(view)}
          >
            {label}
            {unread > 0 && (
              <span role="img" aria-label={String(unread)} className={styles.badge}>
                {unread > 99 ? '99+' : unread}
              </span>
            )}
          </button>
        ))}
      </div>
    </MobilePageHeader>
  )
}
