import { useRef, type ReactNode } from 'react'
import { idOf } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import { displayMediaKindFromPost } from '#/data/posts/postMedia'
import type { CommunityPost } from '#/data/posts/postTypes'
import { CardAuthor } from '#/media/list-card/CardAuthor'
import { ListCardMedia } from '#/media/list-card/ListCardMedia'
import {
  listMediaCardShellClassName,
  listMediaCardTitleClassName,
} from '#/media/list-card/listCardStyles'
import styles from './FeedCard.module.css'

interface Props {
  post: CommunityPost
  /** Names the card to those who listen. */
  title: string
  noCoverLabel?: string
  onItemReady: () => void
  onOpen: () => void
  /** The lines under the media: `FeedCardTitle`, `FeedCardAuthor` and what else the list has. */
  children: ReactNode
}

/** A post among others in a `FeedWaterfall`. All of it opens the post, but for its author's picture. */
export function FeedCard({ post, title, noCoverLabel, onItemReady, onOpen, children }: Props) {
  const t = useTexts('components.media')
  const card = useRef<HTMLElement>(null)
  return (
    <article ref={card} className={listMediaCardShellClassName(styles.card)}>
      <button
        type="button"
        className={styles.open}
        aria-label={title || t(displayMediaKindFromPost(post))}
        onClick={onOpen}
      />
      <div className={styles.media}>
        <ListCardMedia
          item={post}
          card={card}
          id={idOf(post)}
          title={title}
          isTranscoding={false}
          videoLabel={t('video')}
          imageLabel={t('image')}
          noCoverLabel={noCoverLabel ?? t('noCover')}
          onItemReady={onItemReady}
        />
      </div>
      <div className={styles.lines}>{children}</div>
    </article>
  )
}

export const FeedCardTitle = ({ children }: { children: string }) =>
  children && (
    <p dir="auto" className={listMediaCardTitleClassName(styles.title)}>
      {children}
    </p>
  )

/** Who made the post, and at the end of the line a figure of it: likes, comments, heat. */
export const FeedCardAuthor = ({
  post,
  children,
}: {
  post: CommunityPost
  children: ReactNode
}) => (
  <div className={styles.author}>
    <CardAuthor post={post} />
    <span className={styles.figure}>{children}</span>
  </div>
)
