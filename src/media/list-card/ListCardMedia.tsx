import { useEffect, useMemo, type RefObject } from 'react'
import { useTexts } from '#/core/language/texts'
import {
  bpMediaDisplayType,
  communityPostMediaUrls,
  displayMediaKindFromMediaFile,
  resolveCommunityPostMediaList,
} from '#/data/posts/postMedia'
import { postTagNames } from '#/data/posts/postTagNames'
import { createVideoTrackingMeta } from '#/data/tracking/videoEvents'
import { BpMediaDisplay } from '#/media/picture/BpMediaDisplay'
import { LIST_MEDIA_CARD_TYPE_BADGE_CLASS } from './listCardStyles'
import type { ListMediaCardProps, ListMediaItem } from './ListMediaCard'
import { MediaTypeBadge } from '#/media/picture/MediaTypeBadge'
import { useLazyVideoSrc } from '#/media/lazy/useLazyVideoSrc'
import styles from './ListMediaCard.module.css'

interface Props extends ListMediaCardProps {
  card: RefObject<HTMLElement | null>
  id: string
  title: string
  isTranscoding: boolean
}

function primaryMedia(item: ListMediaItem) {
  const file = resolveCommunityPostMediaList(item)[0]
  return file
    ? { ...communityPostMediaUrls(file), kind: displayMediaKindFromMediaFile(file) }
    : { src: '', cover: '', kind: 'image' as const }
}

export function ListCardMedia({ item, card, onItemReady, ...props }: Props) {
  const { src, cover, kind } = useMemo(() => primaryMedia(item), [item])
  const isVideo = kind === 'video'
  // With a cover it needs no source at all: nothing plays inside a card.
  const enabled = isVideo && !cover
  const near = useLazyVideoSrc({ enabled, src, targetRef: card, resetKey: item.id })
  // A sound without a cover has nothing to show.
  const source = { video: near ? src : '', image: src || cover, audio: cover }[kind]

  useEffect(() => {
    if (!src && !cover) onItemReady()
  }, [src, cover, onItemReady])

  const t = useTexts('components.media')
  const labels = { video: props.videoLabel, image: props.imageLabel, audio: t('audio') }
  const badge = (
    <MediaTypeBadge typeLabel={labels[kind]} badgeClassName={LIST_MEDIA_CARD_TYPE_BADGE_CLASS} />
  )
  if (props.isTranscoding) {
    return (
      <div className={styles.placeholder}>
        <div className={styles.centred}>
          <img
            src="/images/personal/post-transcoding-icon.webp"
            alt=""
            onLoad={onItemReady}
            onError={onItemReady}
          />
          {props.transcodingReviewingLabel}
        </div>
        {badge}
      </div>
    )
  }

  // Only a cover tells the shape before the card is near the screen; without one it never changes.
  const hasFixedShape = !cover && (isVideo || !source)
  return (
    <>
      <div className={hasFixedShape ? styles.placeholder : undefined}>
        {source || cover ? (
          <BpMediaDisplay
            type={bpMediaDisplayType(kind)}
            mediaKind={kind}
            src={source}
            cover={cover}
            autoresize={!hasFixedShape}
            mediaClassName={styles.body}
            objectFit="cover"
            showMediaChrome={false}
            onLoad={onItemReady}
            videoTracking={
              isVideo
                ? createVideoTrackingMeta({
                    video_id: props.id,
                    video_title: props.title,
                    video_content_type: 'video',
                    video_tag_name: postTagNames(item).join(','),
                  })
                : undefined
            }
          />
        ) : (
          <div className={styles.centred}>{props.noCoverLabel}</div>
        )}
      </div>
      <div className={styles.shade} />
      {badge}
    </>
  )
}
