import { useEffect, useState } from 'react'
import {
  isGroupChatSystemMessage,
  resolveGroupChatSystemText,
} from '#/data/group-chat/groupChatMessages'
import type { GroupChatMessage } from '#/data/group-chat/groupChatTypes'

/** Nobody wants to hear a whole page after a tunnel. */
const MOST_AT_ONCE = 3
const KEPT_MS = 5000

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
    const news = isLost ? [] : others.slice(known + 1)
    setHeard({ newest, said: news.slice(-MOST_AT_ONCE) })
  }
  // Emptied again: a screen reader that reads on past the list would find them a second time.
  const { said } = heard
  useEffect(() => {
    if (said.length === 0) return
    const timer = setTimeout(() => setHeard((now) => ({ ...now, said: [] })), KEPT_MS)
    return () => clearTimeout(timer)
  }, [said])

  return (
    <div role="log" className="visually-hidden">
      {said.map((message) => (
        <p key={message.id}>
          {isGroupChatSystemMessage(message)
            ? resolveGroupChatSystemText(message)
            : `${message.sender?.name ?? ''}: ${message.content}`}
        </p>
      ))}
    </div>
  )
}
