import { useSilentClip } from '#/media/release/useSilentClip'
import { mediaTypeOf, type CarouselSlide } from './carouselSlides'
import styles from './CarouselMedia.module.css'

interface Props {
  slide: CarouselSlide
  /** Whether it is close enough to being seen. */
  loads: boolean
  isActive: boolean
  isInView: boolean
  isScrolling: boolean
  onShape: (address: string, width: number, height: number) => void
}

/** The picture or clip of one slide. */
export function CarouselMedia({ slide, loads, ...props }: Props) {
  const address = slide.backgroundSrc
  if ((slide.mediaType ?? mediaTypeOf(address)) === 'video') {
    // Away from the screen there is no element at all, and so nothing that holds a decoder.
    return loads && <SlideVideo {...props} address={address} />
  }
  return (
    <img
      src={loads ? address : undefined}
      alt={slide.backgroundAlt ?? ''}
      className={styles.media}
      loading={loads ? 'eager' : 'lazy'}
      fetchPriority={props.isActive ? 'high' : 'low'}
      decoding="async"
      draggable={false}
      onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) =>
        props.onShape(address, naturalWidth, naturalHeight)
      }
    />
  )
}

function SlideVideo({
  address,
  isActive,
  isInView,
  isScrolling,
  onShape,
}: Omit<Props, 'slide' | 'loads'> & { address: string }) {
  const { key, ref } = useSilentClip(isActive && isInView, isScrolling)
  return (
    <video
      key={key}
      ref={ref}
      src={address}
      className={styles.media}
      muted
      loop
      playsInline
      preload="metadata"
      onResize={({ currentTarget: { videoWidth, videoHeight } }) =>
        onShape(address, videoWidth, videoHeight)
      }
    />
  )
}
