import { useCallback } from 'react'
import { useNavigate } from 'react-router'
import { localePath } from '#/core/language/locale'
import { normalizeIdText } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import type { PagedList } from '#/core/requests/usePagedList'
import { AdLocationCode } from '#/data/ads/useAdSlotContent'
import { competitionEntryToVideoFeedRaw } from '#/data/posts/competitionEntryPost'
import {
  communityPostMediaUrls,
  primaryMediaMimeTypeForPreview,
  resolveCommunityPostMediaList,
} from '#/data/posts/postMedia'
import type { CompetitionEntry } from '#/data/posts/postTypes'
import { buildMediaViewerPathFromMimeArgs } from '#/media/mediaViewerPath'
import { prepareMediaViewerNavigation } from '#/media/prepareMediaViewerNavigation'
import { PagedItems } from '#/ui/lists/PagedItems'
import { FeedWaterfall } from '../FeedWaterfall'
import { CompetitionEntryCard } from './CompetitionEntryCard'

interface Props {
  locale: string
  list: PagedList<CompetitionEntry>
  /** The feed that the viewer goes on with. */
  source: 'competition-entries' | 'competition-my-current' | 'competition-my-past'
  /** For the feeds of one competition. */
  competitionId?: string
  /** Names the competition where the entries are a person's own. */
  competitionOf?: (entry: CompetitionEntry) => string
  empty: string
}

export function CompetitionEntries({ locale, list, competitionOf, empty, ...props }: Props) {
  const t = useTexts('community.competition', locale)
  const open = useOpenEntry(locale, props.source, props.competitionId)
  return (
    <PagedItems
      list={list}
      locale={locale}
      empty={empty}
      loadMoreText={t('loading')}
      moreButton="加载更多"
      noMoreText="没有更多了"
    >
      <FeedWaterfall
        name="competition"
        items={list.items}
        placement={competitionOf ? null : AdLocationCode.MIX_LIST}
      >
        {(entry, onItemReady) => (
          <CompetitionEntryCard
            entry={entry}
            competition={competitionOf?.(entry)}
            onItemReady={onItemReady}
            onOpen={open}
          />
        )}
      </FeedWaterfall>
    </PagedItems>
  )
}

function useOpenEntry(locale: string, source: string, competitionId?: string) {
  const navigate = useNavigate()
  return useCallback(
    (entry: CompetitionEntry) => {
      const post = competitionEntryToVideoFeedRaw(entry)
      const startId = normalizeIdText(post.id)
      if (!startId) return
      const file = resolveCommunityPostMediaList(post)[0]
      const { src, cover } = file ? communityPostMediaUrls(file) : { src: '', cover: '' }
      const path = buildMediaViewerPathFromMimeArgs({
        locale,
        source,
        startId,
        // What cannot be told is drawn as a picture here, and opens as one.
        mime: primaryMediaMimeTypeForPreview(post) || 'image/jpeg',
        imageUrlCandidate: src || cover,
        backTo: localePath(locale, '/community?tab=competition'),
        extra: { competitionId },
      })
      prepareMediaViewerNavigation()
      void navigate(path)
    },
    [locale, source, competitionId, navigate],
  )
}
