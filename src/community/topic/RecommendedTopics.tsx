import { idOf } from '#/core/normalizeIdText'
import { normalizeImageUrl } from '#/core/addresses/normalizeImageUrl'
import { useTexts } from '#/core/language/texts'
import type { CommunityTag } from '#/data/posts/postTypes'
import { AppNavLink } from '#/navigation/AppNavLink'
import { UserAvatar } from '#/ui/people/UserAvatar'
import { topicPath } from './topicPath'
import { TopicsNote } from './TopicsNote'
import { topicDescription, topicName } from './topicTexts'
import type { Topics } from './useTopicTab'
import styles from './RecommendedTopics.module.css'

export function RecommendedTopics({ locale, topics }: { locale: string; topics: Topics }) {
  return (
    <div className={styles.rooms}>
      {topics.topics.map((topic) => (
        <TopicRoomCard key={idOf(topic)} locale={locale} topic={topic} />
      ))}
      <TopicsNote locale={locale} topics={topics} loadingClassName={styles.places} />
    </div>
  )
}

function TopicRoomCard({ locale, topic }: { locale: string; topic: CommunityTag }) {
  const t = useTexts('community.topicPage', locale)
  const name = topicName(topic, locale)
  return (
    <article className={styles.room}>
      <UserAvatar
        src={normalizeImageUrl(topic.image)}
        name={name}
        alt={name || t('topicAvatarAlt')}
        className={styles.picture}
      />
      <div className={styles.words}>
        <h3 className={styles.name}>{name}</h3>
        <p className={styles.visitors}>{t('visitors', { count: topic.totalViews ?? 0 })}</p>
      </div>
      <AppNavLink
        href={topicPath(locale, idOf(topic))}
        aria-label={`${t('join')} ${name}`}
        className={styles.join}
      >
        {t('join')}
      </AppNavLink>
      <p className={styles.description}>{topicDescription(topic, locale)}</p>
    </article>
  )
}
