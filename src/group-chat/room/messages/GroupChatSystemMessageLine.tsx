import { resolveGroupChatSystemText } from '#/data/group-chat/groupChatMessages'
import type { GroupChatMessage } from '#/data/group-chat/groupChatTypes'
import { highlightSystemText } from './highlightSystemText'
import styles from './GroupChatSystemMessageLine.module.css'

/** Who joined, left or changed what. */
export function GroupChatSystemMessageLine({ message }: { message: GroupChatMessage }) {
  const text = resolveGroupChatSystemText(message)
  if (!text) return null
  return (
    <p className={styles.line} data-message-id={message.id} data-message-type="system">
      {highlightSystemText(text, message.systemData?.actorName).map(({ part, is }, place) => (
        <span key={place} className={is && styles[is]}>
          {part}
        </span>
      ))}
    </p>
  )
}
