import { memo, useMemo } from 'react'
import { competitionEntryToVideoFeedRaw } from '#/data/posts/competitionEntryPost'
import type { CompetitionEntry } from '#/data/posts/postTypes'
import { ActionSvgIcon } from '#/ui/ActionSvgIcon'
import { FeedCard, FeedCardAuthor, FeedCardTitle } from '../FeedCard'
import styles from './CompetitionEntryCard.module.css'

interface Props {
  entry: CompetitionEntry
  /** Where a person's own entries are listed: the competition that this one belongs to. */
  competition?: string
  onItemReady: () => void
  onOpen: (entry: CompetitionEntry) => void
}

/** A work in a competition, with the heat that decides its place. */
export const CompetitionEntryCard = memo(function CompetitionEntryCard({
  entry,
  competition,
  onItemReady,
  onOpen,
}: Props) {
  const post = useMemo(
    () => ({ ...competitionEntryToVideoFeedRaw(entry), userAvatar: entry.userAvatar }),
    [entry],
  )
  const title = entry.title || (competition && entry.description) || competition || ''
  return (
    <FeedCard post={post} title={title} onItemReady={onItemReady} onOpen={() => onOpen(entry)}>
      <FeedCardTitle>{title}</FeedCardTitle>
      {competition && <p className={styles.competition}>{competition}</p>}
      <FeedCardAuthor post={post}>
        <ActionSvgIcon src="/svg/hot.svg" className={styles.heat} />
        {(entry.hotScore ?? 0).toLocaleString()}
      </FeedCardAuthor>
    </FeedCard>
  )
})
