import { formatText } from '#/core/language/texts'
import type { GroupChat } from '#/data/group-chat/groupChatTypes'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { GroupChatAvatar } from '../GroupChatAvatar'
import { getGroupChatLabels } from '../groupChatLabels'
import { GroupChatName } from '../GroupChatName'
import styles from './GroupChatRoomHeader.module.css'

interface Props {
  group: Pick<GroupChat, 'name' | 'avatarUrl' | 'memberCount' | 'isOfficial'>
  locale: string
  /** With "{count}" for the number of members. */
  memberLabel: string
  hideBackButton?: boolean
  backUnreadCount?: number
  showMemberCount?: boolean
  onBack?: () => void
  onOpenSettings?: () => void
}

/** Whose room this is; the picture leads to the group's settings. */
export function GroupChatRoomHeader({ group, locale, memberLabel, ...props }: Props) {
  const { name, avatarUrl, memberCount = 0, isOfficial } = group
  return (
    <MobilePageHeader
      locale={locale}
      className={styles.header}
      hiddenBackButton={props.hideBackButton}
      backBadge={props.backUnreadCount}
      // Over the list of groups.
      isLayer
      onBack={props.onBack}
      rightArea={
        name && (
          <button
            type="button"
            className={styles.settings}
            aria-label={name}
            disabled={!props.onOpenSettings}
            onClick={props.onOpenSettings}
          >
            <GroupChatAvatar name={name} avatarUrl={avatarUrl ?? undefined} size={32} />
          </button>
        )
      }
    >
      <div className={styles.middle}>
        <GroupChatName
          as="h1"
          name={name}
          nameClassName={styles.name}
          isOfficial={isOfficial}
          officialLabel={getGroupChatLabels(locale).officialBadge}
        />
        <p className={styles.members}>
          {props.showMemberCount && formatText(memberLabel, { count: Math.max(0, memberCount) })}
        </p>
      </div>
    </MobilePageHeader>
  )
}
