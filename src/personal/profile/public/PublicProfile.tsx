/*
 * Draws a user's public page from a profile and a list of posts that the parent supplies. The
 * header and the posts share one scroller, which the list takes as its root. The id from the
 * profile is compared with that of the signed-in user, and this decides between a follow button
 * and an extra figure for points. Pressing a post opens the media viewer with a path that leads
 * back here.
 */
import { useCallback, useRef } from 'react'
import { useNavigate } from 'react-router'
import { useOpenCommunityMediaViewer } from '#/community/useOpenCommunityMediaViewer'
import { formatStatValue } from '#/core/format/formatStatValue'
import { localePath, useLocale } from '#/core/language/locale'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useUserStore } from '#/core/session/useUserStore'
import { useTexts } from '#/core/language/texts'
import type { PagedList } from '#/core/requests/usePagedList'
import type { CommunityPost } from '#/data/posts/postTypes'
import type { UserProfile } from '#/data/users/userProfile'
import { buildPublicUserPath } from '#/navigation/paths/profilePaths'
import { PagedItems } from '#/ui/lists/PagedItems'
import { profileFacts } from '../header/profileFacts'
import { ProfileHeader, type ProfileStat } from '../header/ProfileHeader'
import { ProfilePicture } from '../header/ProfilePicture'
import { PersonalPostWaterfall } from '../tabs/PersonalPostWaterfall'
import { FollowButton } from './FollowButton'
import styles from './PublicProfile.module.css'

interface Props {
  /** As the address has it. */
  userId: string
  profile: UserProfile
  posts: PagedList<CommunityPost>
  onBack: () => void
}

export function PublicProfile({ userId, profile, posts, onBack }: Props) {
  const locale = useLocale()
  const t = useTexts('personal')
  const navigate = useNavigate()
  const { openPost } = useOpenCommunityMediaViewer(locale)
  const scroller = useRef<HTMLDivElement>(null)
  const creditsBalance = useUserStore((session) => session.creditsBalance)
  const ownId = useCurrentUserId()
  const facts = profileFacts(profile)
  // The profile's id goes first, and the one from the address steps in when that is empty. The
  // test for the own page, the link to the followed users and the follow button all use this one
  // result, so they cannot disagree.
  const id = facts.id || userId
  const isOwn = id === ownId

  // Kept the same between renders because the waterfall draws its cards anew for a new function.
  // The way back is built from the id in the address and not from the resolved one, so it names
  // the user as the visitor's address did.
  const open = useCallback(
    (_: string, post: CommunityPost) =>
      openPost(post, {
        source: 'user-public-works',
        backTo: buildPublicUserPath(locale, userId),
        extra: { userId, disableAuthorProfile: '1' },
      }),
    [openPost, locale, userId],
  )

  // Returns a handler and does not navigate itself, so the figures below can be built during
  // rendering without leaving the page.
  const go = (path: string) => () => void navigate(path)
  const stats: ProfileStat[] = [
    {
      label: t('following'),
      value: formatStatValue(facts.following),
      onClick: go(buildPublicUserPath(locale, id, { subPath: '/following' })),
    },
    { label: t('followers'), value: formatStatValue(facts.followers) },
    { label: t('likes'), value: formatStatValue(facts.likes) },
  ]
  // Points are added on the own page only, which makes four figures there and three elsewhere. The
  // header's column count follows stats.length, so a new figure needs no second change.
  if (isOwn) {
    // The balance in the session store wins over the profile. The fallback applies to null and
    // undefined only: with a balance of 0 and 50 points in the profile, 0 is used.
    stats.push({
      label: t('points'),
      value: formatStatValue(creditsBalance ?? profile.points),
      onClick: go(localePath(locale, '/credits/history')),
    })
  }
  return (
    <div ref={scroller} className={`${styles.page} overflow-y-auto`}>
      <ProfileHeader
        picture={<ProfilePicture {...facts} />}
        nickname={facts.nickname || t('home.userUnnamed')}
        displayIdText={`ID: ${facts.username}`}
        bio={facts.bio}
        bioFallback={t('home.userLazyBio')}
        stats={stats}
        statsGridCols={stats.length}
        actionSlot={
          !isOwn && <FollowButton userId={id} isFollowing={Boolean(profile.isFollowing)} />
        }
        onBack={onBack}
        backAriaLabel={t('home.backAria')}
      />
      <section className={styles.works}>
        <h2 className={styles.heading}>{t('home.publicWorksTab')}</h2>
        <PagedItems list={posts} rootRef={scroller} empty={t('home.emptyWorks')}>
          <PersonalPostWaterfall items={posts.items} onOpenItem={open} />
        </PagedItems>
      </section>
    </div>
  )
}
