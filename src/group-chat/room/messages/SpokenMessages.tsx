import { useState } from 'react'
import {
  isGroupChatSystemMessage,
  resolveGroupChatSystemText,
} from '#/data/group-chat/groupChatMessages'
import type { GroupChatMessage } from '#/data/group-chat/groupChatTypes'

/** Nobody wants to hear a whole page after a tunnel. */
const MOST_AT_ONCE = 3

/**
 * Has screen readers say what others have just written. The list itself cannot: it also draws old
 * messages while it is scrolled.
 */
export function SpokenMessages({ messages }: { messages: readonly GroupChatMessage[] }) {
  const others = messages.filter(({ isMine }) => !isMine)
  const newest = others[others.length - 1]?.id
  const [heard, setHeard] = useState<{ newest?: string; said: GroupChatMessage[] }>({
    newest,
    said: [],
  })
  if (newest !== heard.newest) {
    const known = others.findIndex(({ id }) => id === heard.newest)
    const isLost = heard.newest !== undefined && known < 0
    const said = isLost ? [] : others.slice(known + 1).slice(-MOST_AT_ONCE)
    setHeard({ newest, said })
  }
  return (
    <div role="log" className="visually-hidden">
      {heard.said.map((message) => (
        <p key={message.id}>
          {isGroupChatSystemMessage(message)
            ? resolveGroupChatSystemText(message)
            : `${message.sender?.name ?? ''}: ${message.content}`}
        </p>
      ))}
    </div>
  )
}
