import { useOpenUserProfile } from '#/navigation/useOpenUserProfile'
import HorizontalScrollRow from '#/ui/lists/HorizontalScrollRow'
import { UserAvatar } from '#/ui/people/UserAvatar'
import type { PlazaUser } from './plazaPeople'
import styles from './PeopleRow.module.css'

interface Props {
  /** Nobody yet: their places are kept free. */
  people: PlazaUser[] | null
  /** A tap on the name leads to the person as well. */
  withNames?: boolean
}

export function PeopleRow({ people, withNames }: Props) {
  const openProfile = useOpenUserProfile()
  return (
    <div className={styles.row}>
      {people && (
        <HorizontalScrollRow innerClassName={styles.people}>
          {people.map(({ id, name, avatar }, place) => (
            <div key={`${id} ${place}`} className={styles.person}>
              <button
                type="button"
                className={withNames ? styles.whole : styles.face}
                aria-label={name}
                onClick={() => openProfile(id)}
              >
                <UserAvatar src={avatar} name={name} alt="" loading="lazy" />
              </button>
              <bdi className={styles.name}>{name}</bdi>
            </div>
          ))}
        </HorizontalScrollRow>
      )}
    </div>
  )
}
