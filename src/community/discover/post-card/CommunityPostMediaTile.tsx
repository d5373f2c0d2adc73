import { useRef, type ReactNode } from 'react'
import {
  bpMediaDisplayType,
  communityPostMediaUrls,
  displayMediaKindFromMediaFile,
} from '#/data/posts/postMedia'
import type { MediaFile } from '#/data/posts/postTypes'
import { createVideoTrackingMeta, type VideoTrackingMeta } from '#/data/tracking/videoEvents'
import { useLazyVideoSrc } from '#/media/lazy/useLazyVideoSrc'
import { BpMediaDisplay } from '#/media/picture/BpMediaDisplay'
import { MediaTypeBadge } from '#/media/picture/MediaTypeBadge'
import type { CommunityPostCardLabels } from './usePostCardLabels'
import styles from './CommunityPostMediaTile.module.css'

interface Props {
  media: MediaFile
  /** Its place in the row. */
  index: number
  locale: string
  labels: CommunityPostCardLabels
  isSingle: boolean
  video: VideoTrackingMeta
  onOpen: () => void
  /** Lies over the picture. */
  children?: ReactNode
}

export function CommunityPostMediaTile({ media, locale, labels, video, ...props }: Props) {
  const tile = useRef<HTMLButtonElement>(null)
  const { src, cover } = communityPostMediaUrls(media)
  const kind = displayMediaKindFromMediaFile(media)
  const isVideo = kind === 'video'
  // With a cover it needs no source at all: nothing plays inside a card.
  const enabled = isVideo && !cover
  const resetKey = media.id ?? `${src}-${props.index}`
  const near = useLazyVideoSrc({ enabled, src, targetRef: tile, resetKey })
  // A sound without a cover has nothing to show.
  const source = { video: near ? src : '', image: src || cover, audio: cover }[kind]
  return (
    <button
      ref={tile}
      type="button"
      className={styles.tile}
      aria-label={labels[kind]}
      onClick={props.onOpen}
    >
      <BpMediaDisplay
        locale={locale}
        type={bpMediaDisplayType(kind)}
        mediaKind={kind}
        src={source}
        cover={cover}
        autoresize={false}
        objectFit="cover"
        mediaClassName={styles.media}
        showMediaChrome={false}
        videoTracking={isVideo ? createVideoTrackingMeta(video) : undefined}
      />
      {props.isSingle && <MediaTypeBadge typeLabel={labels[kind]} />}
      {props.children}
    </button>
  )
}
