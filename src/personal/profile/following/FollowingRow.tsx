import { useOpenUserProfile } from '#/navigation/useOpenUserProfile'
import { UserAvatar } from '#/ui/people/UserAvatar'
import { followingKey, type FollowingEntry } from './followingEntry'
import styles from './FollowingRow.module.css'

export function FollowingRow({ entry }: { entry: FollowingEntry }) {
  const openProfile = useOpenUserProfile()
  const { nickname, username, identifier, avatar } = entry
  const name = nickname || username || identifier || '-'
  return (
    <button type="button" className={styles.row} onClick={() => openProfile(followingKey(entry))}>
      <UserAvatar src={avatar} name={name} />
      <span className={styles.names}>
        <span className={styles.name}>{name}</span>
        {username && <span className={styles.username}>@{username}</span>}
      </span>
    </button>
  )
}
