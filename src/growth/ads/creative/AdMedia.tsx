import { useRef } from 'react'
import { formatUrl } from '#/core/addresses/formatUrl'
import type { AdItem, AdSlot } from '#/data/ads/adSlots'
import { useNearScreen } from '#/media/lazy/useNearScreen'
import { useSilentClip } from '#/media/release/useSilentClip'
import styles from './AdMedia.module.css'

export interface AdMediaProps {
  slot: AdSlot
  ad: AdItem
  /** It has loaded, or will not. */
  onReady?: () => void
}

const CLIP = 2

/** The picture or clip of an ad, filling its box. */
export function AdMedia({ slot, ad, onReady }: AdMediaProps) {
  const picture = formatUrl(ad.imageURL)
  const clip = formatUrl(ad.videoURL)
  if (clip && (slot.materialType === CLIP || !picture)) {
    return <AdClip src={clip} poster={picture} onReady={onReady} />
  }
  if (!picture) return null
  return (
    <img
      src={picture}
      alt={ad.name ?? ''}
      loading="lazy"
      referrerPolicy="no-referrer"
      draggable={false}
      className={styles.media}
      onLoad={onReady}
      onError={onReady}
    />
  )
}

interface ClipProps {
  src: string
  poster: string
  onReady?: () => void
}

/** Away from the screen, and while another ad stands before it, a clip holds nothing. */
function AdClip(props: ClipProps) {
  const box = useRef<HTMLDivElement>(null)
  const isNear = useNearScreen(box, { watch: true, rootMargin: '240px 0px' })
  const backgroundImage = props.poster && `url(${JSON.stringify(props.poster)})`
  return (
    <div ref={box} className={styles.media} style={{ backgroundImage }}>
      {isNear && <PlayingClip {...props} />}
    </div>
  )
}

function PlayingClip({ src, poster, onReady }: ClipProps) {
  const { key, ref } = useSilentClip(true)
  return (
    <video
      key={key}
      ref={ref}
      src={src}
      poster={poster || undefined}
      muted
      loop
      playsInline
      preload="metadata"
      className={styles.media}
      onLoadedMetadata={onReady}
      onError={onReady}
    />
  )
}
