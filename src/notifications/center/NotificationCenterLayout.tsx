/*
 * Holds the notification centre together: the address says which view and room are open, and this
 * layout passes that on to the tabs, the notification list and the group chats. Tab presses and
 * room changes go the other way, through go, and come back as a new address. Local state covers
 * only what the address does not say: the last room, the signals for marking all as read, and
 * whether the chat is immersive.
 */
import { useState } from 'react'
import { useLocale } from '#/core/language/locale'
import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { lazyView } from '#/ui/states/lazyView'
import { NotificationCenterTabs } from './NotificationCenterTabs'
import { SystemNotificationList } from '../system/SystemNotificationList'
import { useCenterAddress, type CenterView } from './useCenterAddress'
import styles from './NotificationCenterLayout.module.css'

const GroupChatCenter = lazyView(() => import('#/group-chat/GroupChatCenter'))

/** The two views of the notification centre under one header. What has been seen stays as it was. */
export function NotificationCenterLayout() {
  const locale = useLocale()
  const { view, openGroupId, openSettingsTab, go } = useCenterAddress()
  const [markAllSignals, setMarkAllSignals] = useState({ system: 0, groups: 0 })
  const [immersive, setImmersive] = useState(false)

  // The address of the notifications names no room; the one left open waits for the way back.
  const [roomId, setRoomId] = useState(openGroupId)
  // Follows the address only in the groups view. From room '9' a switch to the system view makes
  // openGroupId null while roomId stays '9', and the way back passes '9' to go. The comparison
  // also ends the extra render that setting state here causes.
  if (view === 'groups' && roomId !== openGroupId) setRoomId(openGroupId)

  const showView = (next: CenterView) => {
    if (next !== view) go(next, next === 'groups' ? roomId : null)
  }
  // The unread count is read at the moment of the press, so the layout need not render again
  // whenever it changes. The signal is a counter because each press has to differ from the one
  // before: 0, 1, 2.
  const markAllRead = () => {
    if (view === 'groups' && !useGroupChatStore.getState().unreadCount) return
    setMarkAllSignals({ ...markAllSignals, [view]: markAllSignals[view] + 1 })
  }

  // Both views are hidden rather than removed, so the list keeps its state while the other one is
  // shown.
  return (
    <div className={styles.center}>
      {!immersive && (
        <div className={openGroupId ? styles.besideRoom : undefined}>
          <NotificationCenterTabs
            locale={locale}
            activeTab={view}
            onTabChange={showView}
            onMarkAllRead={markAllRead}
          />
        </div>
      )}
      <div className={styles.view} hidden={view !== 'system'}>
        <SystemNotificationList
          locale={locale}
          active={view === 'system'}
          markAllReadSignal={markAllSignals.system}
        />
      </div>
      <div className={styles.view} hidden={view !== 'groups'}>
        <WhenFirst wanted={view === 'groups'}>
          <GroupChatCenter
            locale={locale}
            active={view === 'groups'}
            openGroupId={roomId}
            openSettingsTab={openSettingsTab}
            onGroupChange={(groupId) => go('groups', groupId)}
            markAllReadSignal={markAllSignals.groups}
            onImmersiveChange={setImmersive}
          />
        </WhenFirst>
      </div>
    </div>
  )
}
