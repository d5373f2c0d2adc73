/*
 * Shows the system notifications and the group chats under shared tabs, with the address deciding
 * which of the two is visible. A tab press goes through showView to the address, and the new view
 * comes back from useCenterAddress. Both views stay in the tree behind hidden wrappers, so
 * switching does not throw away the state of the list. Presses on the button that marks all as
 * read reach the visible view as a rising number.
 */
import { Suspense, useState } from 'react'
import { useLocale } from '#/core/locale'
import { useTexts } from '#/core/texts'
import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'
import { useNotificationStore } from '#/data/notifications/useNotificationStore'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { ScreenState } from '#/ui/states/ScreenState'
import { getGroupChatLabels } from './groupChatLabels'
import { NotificationCenterTabs } from './NotificationCenterTabs'
import { SystemNotificationList } from './system/SystemNotificationList'
import { useCenterAddress, type CenterView } from './useCenterAddress'
import styles from './NotificationCenterLayout.module.css'

/**
 * The import is dynamic, so the code of the chats is not loaded along with this layout.
 */
const GroupChatCenter = lazyLayer(() => import('./GroupChatCenter'))

/** The two views of the notification centre under one header. What has been seen stays as it was. */
export function NotificationCenterLayout() {
  const locale = useLocale()
  const t = useTexts('personal.notificationList')
  const labels = getGroupChatLabels(locale)
  const { view, openGroupId, openSettingsTab, go } = useCenterAddress()
  // One counter for each view, so that a press in one leaves the other alone. Two presses among
  // the system notifications take { system: 0, groups: 0 } to { system: 2, groups: 0 }; a boolean
  // would have to be reset before it could signal again.
  const [markAllSignals, setMarkAllSignals] = useState({ system: 0, groups: 0 })
  const [immersive, setImmersive] = useState(false)
  const unread = {
    system: useNotificationStore((store) => store.unreadCount),
    groups: useGroupChatStore((store) => store.unreadCount),
  }

  // The address of the notifications names no room; the one left open waits for the way back.
  const [roomId, setRoomId] = useState(openGroupId)
  // With groupId=9 in the address, roomId is '9'. Going to the system view empties openGroupId,
  // but the view check keeps '9' for showView to restore. Leaving the room within the groups view
  // does set it to null. Setting state while rendering is allowed here only because the comparison
  // stops it from repeating.
  if (view === 'groups' && roomId !== openGroupId) setRoomId(openGroupId)

  const showView = (next: CenterView) => {
    if (next !== view) go(next, next === 'groups' ? roomId : null)
  }
  // The groups have nothing to signal while their unread count is zero.
  const markAllRead = () => {
    if (view === 'groups' && !unread.groups) return
    setMarkAllSignals({ ...markAllSignals, [view]: markAllSignals[view] + 1 })
  }

  // The tabs give way to an immersive chat only while the groups are in view; the chat stays
  // mounted behind the system view, where its flag may still be true.
  return (
    <div className={styles.center}>
      {!(view === 'groups' && immersive) && (
        <NotificationCenterTabs
          locale={locale}
          activeTab={view}
          systemLabel={labels.systemNotifications}
          groupsLabel={labels.groupChats}
          markAllReadLabel={t('markAllRead')}
          systemUnreadCount={unread.system}
          groupUnreadCount={unread.groups}
          onTabChange={showView}
          onMarkAllRead={markAllRead}
        />
      )}
      <div className={styles.view} hidden={view !== 'system'}>
        <SystemNotificationList
          locale={locale}
          embedded
          active={view === 'system'}
          markAllReadSignal={markAllSignals.system}
        />
      </div>
      <div className={styles.view} hidden={view !== 'groups'}>
        <WhenFirst wanted={view === 'groups'} onClose={() => showView('system')}>
          <Suspense fallback={<ScreenState is="loading" />}>
            <GroupChatCenter
              locale={locale}
              active={view === 'groups'}
              openGroupId={roomId}
              openSettingsTab={openSettingsTab}
              markAllReadSignal={markAllSignals.groups}
              onImmersiveChange={setImmersive}
            />
          </Suspense>
        </WhenFirst>
      </div>
    </div>
  )
}
