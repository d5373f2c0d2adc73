/*
 * Draws the header with two tabs, their unread badges and the button that marks all as read. It
 * keeps no state: labels, counts and the active tab come from the owner, and presses go back to it
 * through the callbacks.
 */
import { CheckCheck } from 'lucide-react'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { moveFocusByArrow } from '#/ui/controls/moveFocusByArrow'
import type { CenterView } from './useCenterAddress'
import styles from './NotificationCenterTabs.module.css'

interface Props {
  locale: string
  activeTab: CenterView
  systemLabel: string
  groupsLabel: string
  markAllReadLabel: string
  /**
   * Left out, a count is taken as 0, and the tab has no badge.
   */
  systemUnreadCount?: number
  groupUnreadCount?: number
  markingAllRead?: boolean
  /**
   * Called for a press on the active tab too, so the owner has to ignore what changes nothing.
   */
  onTabChange: (tab: CenterView) => void
  onMarkAllRead: () => void
  onBack?: () => void
}

/** More characters than these leave a phone's header no room for the button's words. */
const SHORT_LABELS = 10

/** The header of the notification centre: its two views, and a way to be done with all that is unread. */
export function NotificationCenterTabs({
  locale,
  activeTab,
  systemLabel,
  groupsLabel,
  markAllReadLabel,
  systemUnreadCount = 0,
  groupUnreadCount = 0,
  markingAllRead = false,
  onTabChange,
  onMarkAllRead,
  onBack,
}: Props) {
  // Both labels count together: 'System' and 'Groups' make 12 characters, which is long, while
  // exactly 10 is still short.
  const isLong = (systemLabel + groupsLabel).length > SHORT_LABELS
  // Only the active tab can be reached with the Tab key; the other has a tabIndex of -1 and relies
  // on the key handler of the tablist. A badge shows 120 unread as '99+', but its aria-label still
  // says 120.
  const tab = (view: CenterView, label: string, unread: number) => (
    <button
      type="button"
      role="tab"
      aria-selected={view === activeTab}
      tabIndex={view === activeTab ? 0 : -1}
      className={styles.tab}
      onClick={() => onTabChange(view)}
    >
      {label}
      {unread > 0 && (
        <span role="img" aria-label={String(unread)} className={styles.badge}>
          {unread > 99 ? '99+' : unread}
        </span>
      )}
    </button>
  )
  return (
    <MobilePageHeader
      locale={locale}
      className={`${styles.header} ${isLong ? styles.long : ''}`}
      onBack={onBack}
      rightArea={
        <button
          type="button"
          className={styles.markAll}
          aria-label={markAllReadLabel}
          disabled={markingAllRead}
          onClick={onMarkAllRead}
        >
          <span>{markAllReadLabel}</span>
          <CheckCheck size={14} aria-hidden />
        </button>
      }
    >
      <div
        role="tablist"
        aria-label={systemLabel}
        className={styles.tabs}
        onKeyDown={moveFocusByArrow}
      >
        {tab('system', systemLabel, systemUnreadCount)}
        {tab('groups', groupsLabel, groupUnreadCount)}
      </div>
    </MobilePageHeader>
  )
}
