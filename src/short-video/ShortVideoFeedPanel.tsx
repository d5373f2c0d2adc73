import { useEffect, useEffectEvent } from 'react'
import { isRefusedWith } from '#/core/http/apiResponse'
import { useTexts } from '#/core/language/texts'
import { useIsGuest } from '#/core/session/useIsGuest'
import { KvButton } from '#/ui/controls/KvButton'
import { ScreenState } from '#/ui/states/ScreenState'
import { chooseEpisode } from './drama/dramaEpisodes'
import { useShortVideoFeed, type ShortVideoFeedArgs } from './feed/useShortVideoFeed'
import { FeedSlides } from './FeedSlides'
import styles from './ShortVideoFeedPanel.module.css'

export interface ShortVideoFeedPanelProps extends ShortVideoFeedArgs {
  /** "viewer" fills a layer over the page, "tab" stands between the tabs of the short video page. */
  variant: 'tab' | 'viewer'
  episodeNumber?: number
  /** Opened for the episode after the one that was watched, which is shown when there is no next. */
  opensNext?: boolean
  /** Where that one goes on, in seconds. */
  fallbackResumeAt?: number
  /** Where the first clip goes on, in seconds. */
  initialPlaybackTime?: number
  /** Opens the comments of the start item. */
  focusComments?: boolean
  disableAuthorProfileNavigation?: boolean
  /** False for a tab beside the one in view. */
  isChosen?: boolean
  isShortDramaTab?: boolean
  /** The tab; empty in a viewer. */
  videoElementIdPrefix?: string
  onFollowingUsersChanged?: () => void
  /** The comments, or the episodes, lie over the clip, or no longer. */
  onSheetChange?: (isOpen: boolean) => void
}

/** One vertical feed in all its states. */
export function ShortVideoFeedPanel({ isChosen, ...props }: ShortVideoFeedPanelProps) {
  const { variant, source, episodeNumber, opensNext = false } = props
  const t = useTexts('shortVideo')
  const isGuest = useIsGuest()
  // Not told whether it is in view: that would make another feed of it, from its start.
  const feed = useShortVideoFeed(props)
  const isSeries = source === 'drama-episodes'
  const { episode, isFallback } = chooseEpisode(feed.items, { episodeNumber, isNext: opensNext })
  const hasSlides = isSeries ? Boolean(episode) : feed.items.length > 0

  const onSignIn = useEffectEvent(() => {
    if (feed.error) feed.reload()
  })
  useEffect(() => {
    if (!isGuest) onSignIn()
  }, [isGuest])

  const state = () => {
    const needsAccount = source.startsWith('personal-') || isRefusedWith(feed, 401)
    if (isGuest && needsAccount) return <ScreenState is="signed-out" />
    if (feed.isLoading) return <ScreenState is="loading" text={t('loading')} />
    // A list that goes on without a clip so far has come to a page that failed.
    const hasFailed = feed.error || feed.hasMore || isSeries
    const error = feed.error?.message || (hasFailed && t('loadFailed'))
    return (
      <ScreenState is="empty" text={t('noVideos')}>
        <p className={styles.why}>{error || t('checkBackSoon')}</p>
        {error && <KvButton onClick={feed.reload}>{t('retry')}</KvButton>}
      </ScreenState>
    )
  }
  return (
    <div className={`${styles.panel} ${styles[variant]}`}>
      {hasSlides ? (
        <FeedSlides
          {...props}
          key={feed.key}
          feed={feed}
          isChosen={isChosen}
          {...(feed.left
            ? { startId: feed.left.activeId, focusComments: false }
            : {
                startId: isSeries ? episode?.id : props.startId,
                resumeAt: isFallback ? props.fallbackResumeAt : props.initialPlaybackTime,
              })}
        />
      ) : (
        state()
      )}
    </div>
  )
}
