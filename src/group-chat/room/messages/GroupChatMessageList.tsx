import { useState } from 'react'
import { useCurrentUserId } from '#/core/session/currentUser'
import { isGroupChatSystemMessage } from '#/data/group-chat/groupChatMessages'
import type { GroupChatMessage } from '#/data/group-chat/groupChatTypes'
import { setReadingOlder } from '#/data/group-chat/openRoom'
import {
  clearGroupChatScrollHandoff,
  peekGroupChatScrollHandoff,
  recordGroupChatPlace,
  type ReadingPlace,
} from '#/navigation/handoff/groupChatScrollHandoff'
import { useOpenUserProfile } from '#/navigation/useOpenUserProfile'
import { KvSpin } from '#/ui/states/KvSpin'
import { ScreenState } from '#/ui/states/ScreenState'
import { GroupChatMessageBubble } from './GroupChatMessageBubble'
import { GroupChatSystemMessageLine } from './GroupChatSystemMessageLine'
import { RowsFromEnd } from './RowsFromEnd'
import { SpokenMessages } from './SpokenMessages'
import { useRoomMessages } from './useRoomMessages'
import styles from './GroupChatMessageList.module.css'

interface Props {
  groupId: string
  locale: string
  /** False while the room is behind another screen. */
  active?: boolean
  loadingLabel: string
  unavailableLabel: string
  /** Must stay the same function, else every message is drawn anew with each one that comes. */
  onRetryFailed: (message: GroupChatMessage) => void
  onMessagesLoaded?: (groupId: string) => void
}

/** A message that was being sent stays the same row once the server has it. */
const keyOf = ({ clientId, id }: GroupChatMessage) => clientId ?? id
const isMine = (message: GroupChatMessage) => message.isMine
const rememberPlace = (place: ReadingPlace | null) => {
  recordGroupChatPlace(place)
  setReadingOlder(place !== null)
}
/** The place is left behind once it has been found again. */
const register = (area: HTMLElement | null) =>
  area ? clearGroupChatScrollHandoff() : setReadingOlder(false)

/** What was said in one group. Another group needs another list: give it a key. */
export function GroupChatMessageList({ groupId, locale, active = true, ...props }: Props) {
  const { loadingLabel, unavailableLabel, onRetryFailed, onMessagesLoaded } = props
  const room = useRoomMessages({ groupId, active, unavailableLabel, onMessagesLoaded })
  const ownId = useCurrentUserId()
  const openProfile = useOpenUserProfile()
  const [startAt] = useState(() => peekGroupChatScrollHandoff(groupId))

  if (room.isLoading) {
    return <ScreenState is="loading" locale={locale} text={loadingLabel} className={styles.state} />
  }
  if (room.error && room.messages.length === 0) {
    return (
      <ScreenState
        is="error"
        locale={locale}
        text={room.error}
        onRetry={room.retry}
        className={styles.state}
      />
    )
  }
  const loading = (className = '') => (
    <p className={`${styles.older} ${className}`} role="status">
      <KvSpin size={14} />
      {loadingLabel}
    </p>
  )
  return (
    <>
      <RowsFromEnd
        rows={room.messages}
        keyOf={keyOf}
        isOwn={isMine}
        startAt={startAt}
        areaRef={register}
        onScroll={rememberPlace}
        onTop={room.loadOlder}
        before={room.loadingOlder && loading()}
        draw={(message) => (
          <>
            {message === room.afterGap && loading(styles.missing)}
            {isGroupChatSystemMessage(message) ? (
              <GroupChatSystemMessageLine message={message} />
            ) : (
              <GroupChatMessageBubble
                message={message}
                locale={locale}
                ownId={ownId}
                onRetryFailed={onRetryFailed}
                onOpenProfile={openProfile}
              />
            )}
          </>
        )}
      />
      <SpokenMessages messages={room.messages} />
    </>
  )
}
