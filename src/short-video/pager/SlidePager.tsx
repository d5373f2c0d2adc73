import { useDeferredValue, type ReactNode } from 'react'
import type { ShortVideoFeedItem } from '#/short-video/feed/shortVideoItem'
import type { SlidePagerState } from './useSlidePager'
import styles from './SlidePager.module.css'

/** How a slide's clip behaves; for `ShortVideoSlide`. */
export interface SlidePlayback {
  videoElementId: string
  isActiveSlide: boolean
  /** Only the active slide and its neighbours hold a clip. */
  shouldRenderMedia: boolean
  videoPreload: 'metadata' | 'auto'
  fetchPriority: 'high' | 'low'
  onTogglePlayback: () => void
  onPause: () => void
  onVideoLoaded: (video: HTMLVideoElement) => void
}

/** Slides that far from the middle are drawn; the others only keep their place. */
const DRAWN = 2

interface Props {
  pager: SlidePagerState
  /** Draws a `ShortVideoSlide`. */
  children: (item: ShortVideoFeedItem, playback: SlidePlayback) => ReactNode
}

/** One slide per screen, each as high as the pager, which fills its parent. */
export function SlidePager({ pager, children }: Props) {
  const { items, place, isActive } = pager
  // The clip that was ready takes over at once; the next one is built afterwards, bit by bit, so
  // that the slides never stop under the finger.
  const middle = useDeferredValue(place)
  return (
    <div ref={pager.setList} className={styles.list}>
      {items.map((item, at) => {
        const isActiveSlide = at === place
        // Who swipes faster than slides are built does not wait for those in between.
        const distance = isActiveSlide ? 0 : Math.abs(at - middle)
        return (
          <section
            key={item.id}
            data-video-id={item.id}
            className={styles.slide}
            inert={!isActiveSlide}
            // For those who do not know "inert" yet.
            aria-hidden={!isActiveSlide}
          >
            {distance <= DRAWN &&
              children(item, {
                videoElementId: pager.elementIdOf(item.id),
                isActiveSlide,
                shouldRenderMedia: isActive && distance <= 1,
                videoPreload: isActiveSlide ? 'metadata' : 'auto',
                fetchPriority: isActiveSlide ? 'high' : 'low',
                onTogglePlayback: () => pager.toggle(item.id),
                onPause: () => pager.pause(item.id),
                onVideoLoaded: (video) => pager.prepare(item.id, video),
              })}
          </section>
        )
      })}
    </div>
  )
}
