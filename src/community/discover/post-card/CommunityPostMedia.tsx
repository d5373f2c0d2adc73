import { Image } from 'lucide-react'
import type { MediaFile } from '#/data/posts/postTypes'
import type { VideoTrackingMeta } from '#/data/tracking/videoEvents'
import { CommunityPostMediaTile } from './CommunityPostMediaTile'
import type { CommunityPostCardLabels } from './usePostCardLabels'
import styles from './CommunityPostMedia.module.css'

/** Of each picture in a row, and between two of them; the stylesheet has them as well. */
const TILE = 118
const GAP = 4

/** How many pictures a row of this width shows whole. */
export const mediaThatFit = (width: number) => Math.max(1, Math.floor((width + GAP) / (TILE + GAP)))

interface Props {
  media: MediaFile[]
  locale: string
  labels: CommunityPostCardLabels
  inRow: number
  video: VideoTrackingMeta
  onOpen: () => void
}

/** The media of a post: one large, or as many as fit in a row and the number of the others. */
export function CommunityPostMedia({ media, inRow, ...tile }: Props) {
  const isSingle = media.length === 1
  const shown = media.slice(0, inRow)
  const hidden = media.length - shown.length
  return (
    <div className={isSingle ? styles.single : styles.row}>
      {shown.map((file, index) => (
        <CommunityPostMediaTile
          key={index}
          {...tile}
          media={file}
          index={index}
          isSingle={isSingle}
        >
          {hidden > 0 && index === shown.length - 1 && (
            <span className={styles.hidden}>
              <Image size={16} aria-hidden />
              {hidden}
            </span>
          )}
        </CommunityPostMediaTile>
      ))}
    </div>
  )
}
