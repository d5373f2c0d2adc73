import { localePath } from '#/core/language/locale'
import { AppNavLink } from '#/navigation/AppNavLink'
import { KvSpin } from '#/ui/states/KvSpin'
import { clampCount } from './platformMetrics'
import { topicLabel } from './topicLabel'
import type { AroundFeed } from './useAroundFeed'
import styles from './DiscussionsBanner.module.css'

interface Props extends Pick<AroundFeed, 'tags'> {
  background: string
  locale: string
}

export function DiscussionsBanner({ background, tags, locale }: Props) {
  return (
    <section className={styles.banner} lang="zh-Hans" aria-busy={tags.loading}>
      {background && <img src={background} alt="大家都在讨论" className={styles.picture} />}
      <div className={styles.top}>
        <h2>
          大家都在 <em>讨论</em>
        </h2>
        <span className={styles.live}>LIVE 24小时更新中</span>
      </div>
      <ul className={styles.tags}>
        {tags.list.map((tag, place) => (
          <li key={place}>
            #{topicLabel(tag, locale)} {clampCount(tag.postsCount).toLocaleString()}
          </li>
        ))}
      </ul>
      <AppNavLink href={localePath(locale, '/community?tab=topic')} className={styles.all}>
        浏览全部话题 →
      </AppNavLink>
      {tags.loading && <KvSpin size={22} className={styles.spin} />}
    </section>
  )
}
