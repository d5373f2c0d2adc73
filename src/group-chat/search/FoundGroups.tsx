/*
 * Draws the groups of a search as cards that can be joined or opened. It keeps no list itself: a
 * finished join goes back through `change` to whoever owns the results.
 */
import type { GroupChat } from '#/data/group-chat/groupChatTypes'
import type { GroupChatLabels } from '../groupChatLabels'
import { GroupChatCard } from '../list/GroupChatCard'
import { useJoinGroup } from '../list/useJoinGroup'

interface Props {
  groups: GroupChat[]
  change: (to: (groups: GroupChat[]) => GroupChat[]) => void
  locale: string
  labels: GroupChatLabels
  onOpenGroup: (group: GroupChat) => void
}

export function FoundGroups({ groups, change, locale, labels, onOpenGroup }: Props) {
  // The joined group takes the place of the one with its id, so the order stays. A function is
  // passed because the list can have changed while the join was under way.
  const { join, isJoining } = useJoinGroup(labels, (joined) =>
    change((found) => found.map((group) => (group.id === joined.id ? joined : group))),
  )
  return groups.map((group) => (
    <GroupChatCard
      key={group.id}
      group={group}
      variant="recommended"
      locale={locale}
      labels={labels}
      joining={isJoining(group.id)}
      onJoin={(wanted) => void join(wanted)}
      onOpen={onOpenGroup}
    />
  ))
}
