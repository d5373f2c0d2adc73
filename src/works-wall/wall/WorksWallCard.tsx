import { Heart } from 'lucide-react'
import { memo, useEffect, useRef, useState } from 'react'
import { useIsSending } from '#/core/requests/optimistic'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { useTexts } from '#/core/language/texts'
import type { GalleryFeedItem } from '#/data/gallery/galleryItem'
import { galleryLikeKey } from '#/data/gallery/galleryMarks'
import { LazyMedia } from '#/media/lazy/LazyMedia'
import { useNearScreen } from '#/media/lazy/useNearScreen'
import { listMediaCardShellClassName } from '#/media/list-card/listCardStyles'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import { formatWallLikes } from './formatWallLikes'
import styles from './WorksWallCard.module.css'

/** The same functions as long as the list is open: a card is drawn anew only for new ones. */
export interface WorksWallCardActions {
  /** A signed-in person has it on the screen; told again whenever it comes back there. */
  onViewed: (id: string) => void
  onOpen: (item: GalleryFeedItem) => void
  onToggleLike: (item: GalleryFeedItem) => void
  onSameStyle: (item: GalleryFeedItem) => void
}

interface Props extends WorksWallCardActions {
  item: GalleryFeedItem
  /** Its height has settled. */
  onItemReady: () => void
}

/** A work among the others of the wall. */
export const WorksWallCard = memo(function WorksWallCard({ item, onItemReady, ...props }: Props) {
  const t = useTexts('worksWall')
  const { id, mediaCover, isVideo, title, isLiked, likes } = item
  const src = mediaCover || item.mediaSrc || item.cover
  const isSending = useIsSending(galleryLikeKey(id))

  const card = useRef<HTMLElement>(null)
  const [isLoaded, setIsLoaded] = useState(false)
  const signedIn = useUserStore(isSignedIn)
  const isSeen = useNearScreen(card, { watch: isLoaded && signedIn, threshold: 0 })
  const { onViewed } = props
  useEffect(() => {
    if (isSeen) onViewed(id)
  }, [isSeen, id, onViewed])
  useEffect(() => {
    if (!src) onItemReady()
  }, [src, onItemReady])

  return (
    <article ref={card} className={listMediaCardShellClassName(styles.card)}>
      {src ? (
        <LazyMedia
          src={src}
          mediaType={mediaCover || !isVideo ? 'image' : 'video'}
          autoPlay={false}
          className={styles.media}
          onLoad={() => {
            setIsLoaded(true)
            onItemReady()
          }}
        />
      ) : (
        <div className={styles.empty}>{t('empty')}</div>
      )}
      <button
        type="button"
        className={styles.open}
        aria-label={title || t(isVideo ? 'video' : 'image')}
        onClick={() => props.onOpen(item)}
      />
      <SteadyButton
        className={styles.like}
        aria-label="like"
        aria-pressed={isLiked}
        resting={isSending}
        onClick={() => props.onToggleLike(item)}
      >
        <span>
          <Heart size={14} aria-hidden />
          {formatWallLikes(likes)}
        </span>
      </SteadyButton>
      <div className={styles.line}>
        <h3 className={styles.title}>{title}</h3>
        <button type="button" className={styles.same} onClick={() => props.onSameStyle(item)}>
          {t('sameStyle')}
        </button>
      </div>
    </article>
  )
})
