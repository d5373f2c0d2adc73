/*
 * Shows the group's name and size in the page header with a single action beside them. Which
 * action that is depends on the current user's role in the group; the header only calls back and
 * changes nothing itself.
 */
import { formatText } from '#/core/language/texts'
import type { GroupChat } from '#/data/group-chat/groupChatTypes'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import type { GroupChatLabels } from '../groupChatLabels'
import { GroupChatName } from '../GroupChatName'
import styles from './GroupChatSettingsHeader.module.css'

interface Props {
  group: GroupChat
  /** Unknown until the group or its members are there. */
  memberCount?: number
  locale: string
  labels: GroupChatLabels
  onBack: () => void
  onEdit: () => void
  onLeave: () => void
}

/** The group's name and size, with what its owner or a member can do with it. */
export function GroupChatSettingsHeader({ group, memberCount, locale, labels, ...props }: Props) {
  // An owner gets the edit button, and any other role the one for leaving. Without a role there is
  // no button, as for a preview that doesn't know it yet.
  const { currentUserRole: role } = group
  // An unknown count leaves the line under the name empty but in place. A count of 0 is known and
  // is printed, and one below zero, such as -1, is printed as 0.
  return (
    <MobilePageHeader
      locale={locale}
      isLayer
      onBack={props.onBack}
      className={styles.header}
      rightArea={
        role && (
          <button
            type="button"
            className={`${styles.action} ${role === 'owner' ? styles.edit : ''}`}
            onClick={role === 'owner' ? props.onEdit : props.onLeave}
          >
            {role === 'owner' ? labels.editGroup : labels.leaveGroup}
          </button>
        )
      }
    >
      <div className={styles.middle}>
        <GroupChatName
          as="h1"
          name={group.name}
          isOfficial={group.isOfficial}
          officialLabel={labels.officialBadge}
        />
        <p className={styles.count}>
          {memberCount !== undefined &&
            formatText(labels.memberCountLabel, { count: Math.max(0, memberCount) })}
        </p>
      </div>
    </MobilePageHeader>
  )
}
