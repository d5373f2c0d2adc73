import { useRef, useState, type CSSProperties, type ReactNode } from 'react'
import { useUIStore } from '#/core/useUIStore'
import { useNearScreen } from '#/media/lazy/useNearScreen'
import { CarouselMedia } from './CarouselMedia'
import type { CarouselSlide } from './carouselSlides'
import { useCarouselTurns } from './useCarouselTurns'
import styles from './BannerCarousel.module.css'

interface Props {
  /** Undefined until it is known what it shows: the frame keeps its place meanwhile. */
  slides: CarouselSlide[] | undefined
  autoPlayIntervalMs?: number
  /** The page is being scrolled: no clip starts or stops meanwhile. */
  isScrolling?: boolean
  className?: string
  /** Gives the frame its size; without it the frame takes the shape of the slide's media. */
  heightClassName?: string
  containerClassName?: string
  onSlideClick?: (slide: CarouselSlide, place: number) => void
  /** What lies over each slide, in place of its caption. */
  children?: (slide: { slide: CarouselSlide; index: number; activeIndex: number }) => ReactNode
}

/** A strip of pictures and clips of which one is seen at a time. */
export function BannerCarousel({
  slides: knownSlides,
  autoPlayIntervalMs = 5000,
  isScrolling = false,
  className = '',
  heightClassName,
  containerClassName = '',
  onSlideClick,
  children,
}: Props) {
  const slides = knownSlides ?? []
  const count = slides.length
  const isDesktop = useUIStore((ui) => ui.isDesktop)
  const turns = useCarouselTurns({
    count,
    intervalMs: autoPlayIntervalMs,
    canSwipe: !isDesktop,
  })
  const active = Math.min(turns.place, count - 1)

  const frame = useRef<HTMLDivElement>(null)
  const near = useNearScreen(frame, { watch: true, rootMargin: '480px 0px' })
  const inView = useNearScreen(frame, { watch: true, threshold: 0.1 })
  /** The slide in view and its neighbours, round the ends. */
  const loads = (place: number) =>
    near && (count <= 3 || [0, 1, count - 1].includes((place - active + count) % count))

  const [shapes, setShapes] = useState<Partial<Record<string, number>>>({})
  const noteShape = (address: string, width: number, height: number) => {
    if (!heightClassName && width && height)
      setShapes((known) => ({ ...known, [address]: width / height }))
  }

  if (knownSlides && !count) return null
  const shape = shapes[slides[active]?.backgroundSrc ?? '']
  const shift: CSSProperties = {
    transform:
      count > 1 ? `translateX(calc(${-100 * active}% + ${turns.dragBy ?? 0}px))` : undefined,
    transition: turns.dragBy === null ? undefined : 'none',
  }
  return (
    <section
      className={`${styles.carousel} ${className}`}
      aria-roledescription="carousel"
      aria-label="轮播"
    >
      <div
        ref={frame}
        className={`${styles.frame} ${heightClassName ?? styles.ownSize} ${containerClassName}`}
        style={{ '--shape': heightClassName ? undefined : shape } as CSSProperties}
        {...turns.keyboard}
        {...turns.swipe}
      >
        <div className={styles.track} style={shift}>
          {slides.map((slide, place) => (
            <div
              key={slide.id ?? `${slide.backgroundSrc}-${place}`}
              className={`${styles.slide} ${onSlideClick ? styles.clickable : ''}`}
              aria-hidden={place !== active}
              {...(onSlideClick && {
                role: 'button',
                tabIndex: place === active ? 0 : -1,
                onClick: () => {
                  if (!turns.takeSwipe()) onSlideClick(slide, place)
                },
                onKeyDown: (event) => {
                  if (event.key !== 'Enter' && event.key !== ' ') return
                  event.preventDefault()
                  onSlideClick(slide, place)
                },
              })}
            >
              <CarouselMedia
                slide={slide}
                loads={loads(place)}
                isActive={place === active}
                isInView={inView}
                isScrolling={isScrolling}
                onShape={noteShape}
              />
              {children?.({ slide, index: place, activeIndex: active }) ?? slide.overlay ?? (
                <SlideCaption title={slide.title} subtitle={slide.subtitle} />
              )}
            </div>
          ))}
        </div>
      </div>
      {count > 1 && (
        <div className={styles.dots} role="tablist" aria-label="轮播指示器">
          {slides.map((slide, place) => (
            <button
              key={slide.id ?? `dot-${place}`}
              type="button"
              role="tab"
              className={styles.dot}
              aria-selected={place === active}
              aria-label={`第 ${place + 1} 张`}
              onClick={() => turns.pick(place)}
            />
          ))}
        </div>
      )}
    </section>
  )
}

export function SlideCaption({ title, subtitle }: Pick<CarouselSlide, 'title' | 'subtitle'>) {
  if (!title && !subtitle) return null
  return (
    <div className={styles.caption}>
      {title && <div className={styles.title}>{title}</div>}
      {subtitle && <div className={styles.subtitle}>{subtitle}</div>}
    </div>
  )
}
