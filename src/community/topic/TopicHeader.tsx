import { formatCompactCount } from '#/core/format/formatCount'
import { formatUrl } from '#/core/addresses/formatUrl'
import { useTexts } from '#/core/language/texts'
import type { CommunityPost, CommunityTag } from '#/data/posts/postTypes'
import { useOpenUserProfile } from '#/navigation/useOpenUserProfile'
import { UserAvatar } from '#/ui/people/UserAvatar'
import { recentAuthors } from './recentAuthors'
import styles from './TopicHeader.module.css'

interface Props {
  title: string
  /** Nothing until it has come, and where it does not. */
  topic: CommunityTag | null
  /** The words keep their room, unseen: an id or a nought says nothing to anybody. */
  isLoading: boolean
  posts: CommunityPost[]
}

export function TopicHeader({ title, topic, isLoading, posts }: Props) {
  const t = useTexts('community.topicDetail')
  const openProfile = useOpenUserProfile()
  return (
    <section className={styles.header} aria-busy={isLoading}>
      <div className={styles.cover}>
        {!isLoading && (
          <img src={formatUrl(topic?.image) || '/images/hot-topic.webp'} alt={title} />
        )}
      </div>
      <div className={styles.words}>
        <h1 className={styles.title}>
          <span className={styles.name}>#{title}</span>
          <span className={styles.hot}>{t('hotSearch')}</span>
        </h1>
        <p className={styles.figures}>
          <span>{t('readCount', { count: formatCompactCount(topic?.totalViews) })}</span> ·{' '}
          <span>{t('discussionCount', { count: topic?.postsCount ?? 0 })}</span>
        </p>
        <div className={styles.authors}>
          {recentAuthors(posts).map(({ key, id, name, avatar }) => (
            <button
              key={key}
              type="button"
              className={styles.author}
              disabled={!id}
              onClick={() => openProfile(id)}
            >
              <UserAvatar src={avatar} name={name || 'User'} className={styles.face} />
            </button>
          ))}
          <span className={styles.lately}>等用户刚刚发布</span>
        </div>
      </div>
    </section>
  )
}
