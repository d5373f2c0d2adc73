import { startTransition, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { useSignInPrompt } from '#/core/session/useSignInPrompt'
import { useIsGuest } from '#/core/session/useIsGuest'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import type { GroupChat } from '#/data/group-chat/groupChatTypes'
import { useLayer } from '#/ui/layers/useLayer'
import { GroupChatRoom } from './room/GroupChatRoom'
import { GroupChatPane, type GroupPane } from './GroupChatPane'
import { getGroupChatLabels } from './groupChatLabels'
import { GroupChatListPane, type GroupChatListPaneHandle } from './list/GroupChatListPane'
import { GroupChatSettingsPanel } from './settings/GroupChatSettingsPanel'
import { useCreateGate } from './useCreateGate'
import { useIsPageVisible } from './useIsPageVisible'
import { useOpenRoom, type GroupSettingsTab } from './useOpenRoom'
import styles from './GroupChatCenter.module.css'

interface Props {
  locale: string
  /** Whether people see it; a room behind another view takes in no messages as read. */
  active: boolean
  openGroupId: string | null
  openSettingsTab: GroupSettingsTab | null
  /** Writes the open room into the address; without one the list stays alone. */
  onGroupChange: (groupId?: string | null) => void
  /** Every new value above 0 asks to mark all groups as read. */
  markAllReadSignal: number
  /** Told whether the whole screen of a phone is taken by something else than a room. */
  onImmersiveChange: (immersive: boolean) => void
}

/** The list of groups with the open room beside it, or over it on phones. */
export default function GroupChatCenter({
  locale,
  active,
  openGroupId,
  onGroupChange,
  ...props
}: Props) {
  const labels = useMemo(() => getGroupChatLabels(locale), [locale])
  const loading = useTexts('components.common', locale)('loading')
  const isDesktop = useUIStore((ui) => ui.isDesktop)
  const isGuest = useIsGuest()
  /** In a tab that nobody looks at, messages stay unread: they may be waited for on another device. */
  const isSeen = useIsPageVisible() && active
  const list = useRef<GroupChatListPaneHandle>(null)
  const [otherUnreadCount, setOtherUnreadCount] = useState(0)
  const [pane, setPane] = useState<GroupPane | null>(null)
  /** The group opened last to write in it. The room that it takes the place of stays for a moment. */
  const [writing, setWriting] = useState({ groupId: '', signal: 0 })
  const room = useOpenRoom(openGroupId, props.openSettingsTab)
  // Beside the list, which asks guests to sign in, a room need not ask them again.
  const group = isGuest && isDesktop ? null : room.group
  const { settings } = room
  const gate = useCreateGate(labels.bindEmailRequired!, () => setPane('create'))

  useSignInPrompt(active)
  if (!active && pane) setPane(null)

  const immersive = !isDesktop && pane !== null
  const { onImmersiveChange } = props
  useLayoutEffect(() => {
    onImmersiveChange(immersive)
    return () => onImmersiveChange(false)
  }, [immersive, onImmersiveChange])

  const openGroup = (opened: GroupChat) => {
    list.current?.clearUnread(opened.id)
    setPane(null)
    room.setKnown(opened)
    room.dropSettings()
    onGroupChange(opened.id)
    // Elsewhere the keyboard of the screen would cover what was said.
    if (isDesktop && window.matchMedia('(pointer: fine)').matches) {
      setWriting(({ signal }) => ({ groupId: opened.id, signal: signal + 1 }))
    }
  }
  const closeRoom = () => {
    room.dropSettings()
    onGroupChange()
    if (room.isMissing) list.current?.refresh()
  }
  const leaveSettings = () => {
    if (room.isMissing) return closeRoom()
    room.hideSettings()
    onGroupChange(openGroupId)
  }
  // On phones a room lies over the list, and its settings over the room.
  const isOverList = active && !isDesktop && Boolean(group)
  // Stays set when a tablet is turned: drawing the room anew would lose the text in its field.
  const [hasCovered, setHasCovered] = useState(false)
  if (hasCovered !== (isOverList || (hasCovered && Boolean(group)))) setHasCovered(!hasCovered)
  const goBack = settings?.isShown ? leaveSettings : closeRoom
  const roomLayer = useLayer(active && hasCovered, isOverList ? goBack : null, {
    closesOnEscape: false,
    isFree: true,
  })
  const settingsLayer = useLayer(settings?.isShown === true, null, { isFree: true })

  return (
    <div className={styles.center}>
      <div
        className={`${styles.list} ${group ? styles.behindRoom : ''}`}
        inert={pane !== null && !isDesktop}
      >
        <GroupChatListPane
          ref={list}
          locale={locale}
          isAuthenticated={!isGuest}
          labels={{ ...labels, loading }}
          markAllReadSignal={props.markAllReadSignal}
          selectedGroupId={isSeen ? openGroupId : null}
          // Else React stops with an error when more than fifty messages come in a row.
          onOtherUnreadCountChange={(count) => startTransition(() => setOtherUnreadCount(count))}
          onCreateGroup={gate.pass}
          onSearchGroup={() => setPane('search')}
          onOpenGroup={openGroup}
        />
      </div>
      <div
        ref={roomLayer.ref}
        tabIndex={-1}
        className={`${styles.room} ${group ? '' : styles.empty}`}
      >
        {group ? (
          <>
            <div className={styles.layer} hidden={settings?.isShown}>
              <GroupChatRoom
                groupId={group.id}
                locale={locale}
                active={isSeen}
                previewGroup={group}
                writeSignal={writing.groupId === group.id ? writing.signal : 0}
                backUnreadCount={isDesktop ? 0 : otherUnreadCount}
                onBack={isDesktop ? undefined : closeRoom}
                onOpenSettings={room.isMissing ? undefined : room.showSettings}
                onMessagesLoaded={(id) => list.current?.clearUnread(id)}
                onGroupMissing={room.setIsMissing}
                labels={{
                  ...labels,
                  members: labels.memberCountLabel,
                  inputPlaceholder: labels.messagePlaceholder,
                  loading,
                }}
              />
            </div>
            {settings && (
              <div
                ref={settingsLayer.ref}
                tabIndex={-1}
                className={styles.layer}
                hidden={!settings.isShown}
              >
                <GroupChatSettingsPanel
                  key={`${group.id} ${settings.askedFor}`}
                  groupId={group.id}
                  locale={locale}
                  active={active && settings.isShown}
                  previewGroup={group}
                  initialTab={settings.tab}
                  onBack={leaveSettings}
                  onGroupMissing={room.setIsMissing}
                  onExited={() => {
                    closeRoom()
                    list.current?.refresh()
                  }}
                />
              </div>
            )}
          </>
        ) : (
          <p>{labels.selectChat}</p>
        )}
      </div>
      <GroupChatPane
        pane={pane}
        locale={locale}
        labels={labels}
        onClose={() => setPane(null)}
        onOpenGroup={openGroup}
        onCreated={(created, isAwaited) => {
          if (isAwaited) openGroup(created)
          list.current?.refresh()
        }}
        onBindEmailRequired={gate.verify}
      />
      {gate.dialog}
    </div>
  )
}
