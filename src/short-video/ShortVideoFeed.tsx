import { useSearchParams } from 'react-router'
import { SHORT_VIDEO_FEED_SOURCES } from './feed/feedSources'
import { ShortVideoFeedPanel } from './ShortVideoFeedPanel'

/** The feed that a viewer's address names. */
export function ShortVideoFeed() {
  const [query] = useSearchParams()
  const text = (name: string) => query.get(name)
  const positive = (name: string) => {
    const value = Number(text(name))
    return Number.isFinite(value) && value > 0 ? value : undefined
  }
  return (
    <ShortVideoFeedPanel
      variant="viewer"
      source={SHORT_VIDEO_FEED_SOURCES.find((source) => source === text('source')) ?? 'home'}
      startId={text('startId')}
      competitionId={text('competitionId')}
      tagId={text('tagId')}
      tagPostsSort={text('tagSort')}
      plazaContentType={text('plazaContentType')}
      worksOwnerUserId={text('userId')}
      searchKeyword={text('searchQ')}
      toolId={text('toolId')}
      homepageTabUrl={text('homepageTabUrl')}
      dramaTagId={text('dramaTagId')}
      episodeNumber={positive('episodeNumber')}
      opensNext={text('openMode') === 'next'}
      fallbackResumeAt={positive('fallbackResumeAt')}
      initialPlaybackTime={positive('resumeAt')}
      focusComments={text('focusComments') === '1'}
      disableAuthorProfileNavigation={text('disableAuthorProfile') === '1'}
    />
  )
}
