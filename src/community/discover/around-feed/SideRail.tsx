import type { ReactNode } from 'react'
import { formatTopStatNumber } from '#/core/format/formatCount'
import { localePath } from '#/core/language/locale'
import { idOf } from '#/core/normalizeIdText'
import { useIsSending } from '#/core/requests/optimistic'
import { useTexts } from '#/core/language/texts'
import type { RecommendedUser } from '#/data/creators/followApi'
import { followKey } from '#/data/users/followMarks'
import { AppNavLink } from '#/navigation/AppNavLink'
import { useOpenUserProfile } from '#/navigation/useOpenUserProfile'
import { UserAvatar } from '#/ui/people/UserAvatar'
import { KvSpin } from '#/ui/states/KvSpin'
import { FollowButton } from '../../FollowButton'
import { clampCount } from './platformMetrics'
import { topicLabel } from './topicLabel'
import type { AroundFeed } from './useAroundFeed'
import styles from './SideRail.module.css'

interface Props {
  around: AroundFeed
  locale: string
}

/** Beside the posts on wide windows: what people talk about, and whom to follow. */
export default function SideRail(props: Props) {
  return (
    <>
      <HotTopics {...props} />
      <RecommendedUsers {...props} />
    </>
  )
}

interface CardProps {
  title: string
  /** At the end of the title's line. */
  action: ReactNode
  loading: boolean
  /** What an empty list says. */
  empty: string
  children: ReactNode[]
}

function RailCard({ title, action, loading, empty, children }: CardProps) {
  const waiting = loading ? <KvSpin size={22} /> : empty
  return (
    <section className={styles.card} aria-busy={loading}>
      <header className={styles.header}>
        <h2>{title}</h2>
        {action}
      </header>
      {children.length ? children : <div className={styles.none}>{waiting}</div>}
    </section>
  )
}

function HotTopics({ around: { tags }, locale }: Props) {
  const t = useTexts('community.discovery.sideRail', locale)
  return (
    <RailCard
      title={`🔥 ${t('hotTopics')}`}
      action={
        <AppNavLink href={localePath(locale, '/community?tab=topic')} className={styles.action}>
          {t('more')}
        </AppNavLink>
      }
      loading={tags.loading}
      empty={t('noHotTopics')}
    >
      {tags.list.slice(0, 4).map((tag, place) => {
        const label = topicLabel(tag, locale)
        const heat = Math.max(clampCount(tag.totalViews), clampCount(tag.postsCount))
        const id = encodeURIComponent(idOf(tag) || label)
        return (
          <AppNavLink
            key={id}
            href={localePath(locale, `/community/topic?topicId=${id}`)}
            prefetch={false}
            className={styles.topic}
          >
            <span className={styles.place}>{place + 1}</span>
            <span className={styles.lines}>
              <span className={styles.label}>#{label}</span>
              <span className={styles.quiet}>
                {formatTopStatNumber(heat)} {t('discussionsSuffix')}
              </span>
            </span>
          </AppNavLink>
        )
      })}
    </RailCard>
  )
}

function RecommendedUsers({ around, locale }: Props) {
  const t = useTexts('community.discovery.sideRail', locale)
  return (
    <RailCard
      title={`✨ ${t('recommendedUsers')}`}
      action={
        <button
          type="button"
          className={styles.action}
          // Begins with what is seen, for those who say what to press.
          aria-label={`${t('refresh')}: ${t('refreshAria')}`}
          onClick={around.shuffleUsers}
        >
          {t('refresh')}
        </button>
      }
      loading={around.users.loading}
      empty={t('noRecommendedUsers')}
    >
      {around.users.list.map((user) => (
        <UserRow key={idOf(user)} user={user} locale={locale} toggleFollow={around.toggleFollow} />
      ))}
    </RailCard>
  )
}

interface RowProps extends Pick<AroundFeed, 'toggleFollow'> {
  user: RecommendedUser
  locale: string
}

function UserRow({ user, locale, toggleFollow }: RowProps) {
  const t = useTexts('community.discovery', locale)
  const openProfile = useOpenUserProfile()
  const id = idOf(user)
  const isPending = useIsSending(followKey(id))
  const name = (user.nickname || user.username || '-').trim()
  const followers =
    formatTopStatNumber(clampCount(user.followersCount)) + t('sideRail.followersAffix')
  const isFollowing = Boolean(user.isFollowing ?? user.is_following)
  return (
    <div className={styles.user}>
      <button type="button" className={styles.person} onClick={() => openProfile(id)}>
        <UserAvatar src={user.avatar} name={name} alt="" className={styles.face} />
        <span className={styles.lines}>
          <bdi className={styles.name}>{name}</bdi>
          <span className={`${styles.quiet} ${styles.name}`}>
            {[user.bio?.trim(), followers].filter(Boolean).join(' · ')}
          </span>
        </span>
      </button>
      <FollowButton
        isFollowing={isFollowing}
        isPending={isPending}
        name={name}
        labels={{ follow: t('feed.follow'), following: t('feed.following') }}
        onClick={() => toggleFollow(id, isFollowing)}
      />
    </div>
  )
}
