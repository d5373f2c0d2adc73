import { ChevronRight } from 'lucide-react'
import { AppNavLink } from '#/navigation/AppNavLink'
import { buildPublicUserPath } from '#/navigation/paths/profilePaths'
import { PeopleRow } from './PeopleRow'
import type { PlazaUser } from './plazaPeople'
import styles from './LatestFollowing.module.css'

interface Props {
  locale: string
  viewerId: string
  people: PlazaUser[]
  loading: boolean
}

export function LatestFollowing({ locale, viewerId, people, loading }: Props) {
  return (
    <section>
      <header className={styles.header}>
        <h2 className={styles.title}>最新关注</h2>
        <AppNavLink
          href={buildPublicUserPath(locale, viewerId, { subPath: '/following' })}
          className={styles.more}
        >
          查看更多
          <ChevronRight size={14} aria-hidden />
        </AppNavLink>
      </header>
      <PeopleRow people={loading ? null : people} withNames />
    </section>
  )
}
