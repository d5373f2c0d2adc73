import type { FollowedPerson } from '#/data/users/following'
import { useOpenUserProfile } from '#/navigation/useOpenUserProfile'
import { UserAvatar } from '#/ui/people/UserAvatar'
import styles from './FollowingRow.module.css'

export function FollowingRow({ id, name, username, avatar }: FollowedPerson) {
  const openProfile = useOpenUserProfile()
  return (
    <button type="button" className={styles.row} onClick={() => openProfile(id)}>
      <UserAvatar src={avatar} name={name} />
      <span className={styles.names}>
        <span className={styles.name}>{name}</span>
        {username && <span className={styles.username}>@{username}</span>}
      </span>
    </button>
  )
}
