import { ChevronLeft, ChevronRight } from 'lucide-react'
import { useLayoutEffect, useRef, useState } from 'react'
import type { CSSProperties, ReactNode } from 'react'
import styles from './HorizontalScrollRow.module.css'

interface Props {
  children: ReactNode
  className?: string
  innerClassName?: string
  innerStyle?: CSSProperties
  leftButtonClassName?: string
  rightButtonClassName?: string
  navButtonClassName?: string
  leftAriaLabel?: string
  rightAriaLabel?: string
  /** Called by every scroll near the end: guard it with the loading flag. */
  onReachEnd?: () => void
  /** Distance from the end in px. */
  reachEndThreshold?: number
}

/** Offsets are fractions on some screens: this much is still the start or the end. */
const SLACK = 2

export default function HorizontalScrollRow({
  children,
  className = '',
  innerClassName = '',
  innerStyle,
  leftButtonClassName = styles.left,
  rightButtonClassName = styles.right,
  navButtonClassName = '',
  leftAriaLabel = 'Scroll left',
  rightAriaLabel = 'Scroll right',
  onReachEnd,
  reachEndThreshold = 48,
}: Props) {
  const strip = useRef<HTMLDivElement>(null)
  const [canScrollLeft, setCanScrollLeft] = useState(false)
  const [canScrollRight, setCanScrollRight] = useState(false)

  const measure = () => {
    // A row that has just gone reports its last size.
    if (!strip.current) return
    const { scrollLeft, scrollWidth, clientWidth } = strip.current
    setCanScrollLeft(scrollLeft > SLACK)
    setCanScrollRight(scrollLeft < scrollWidth - clientWidth - SLACK)
  }

  // Every drawing can change how far it goes. Asked here and now, the browser would have to lay out the
  // whole page once more; an observer tells when it has done so anyway.
  useLayoutEffect(() => {
    const observer = new ResizeObserver(measure)
    observer.observe(strip.current!)
    return () => observer.disconnect()
  })

  function scrolled() {
    measure()
    const { scrollLeft, scrollWidth, clientWidth } = strip.current!
    const way = scrollWidth - clientWidth
    if (way > SLACK && scrollLeft >= way - reachEndThreshold) onReachEnd?.()
  }

  function scrollBy(direction: 1 | -1) {
    const step = Math.max(180, Math.floor(0.85 * strip.current!.clientWidth))
    strip.current!.scrollBy({ left: direction * step, behavior: 'smooth' })
  }

  return (
    <div className={`${styles.row} ${className}`}>
      {canScrollLeft && (
        <button
          type="button"
          className={`${styles.arrow} ${navButtonClassName} ${leftButtonClassName}`}
          aria-label={leftAriaLabel}
          onClick={() => scrollBy(-1)}
        >
          <ChevronLeft size={20} />
        </button>
      )}
      <div
        ref={strip}
        className={`${styles.strip} ${innerClassName}`}
        style={innerStyle}
        onScroll={scrolled}
      >
        {children}
      </div>
      {canScrollRight && (
        <button
          type="button"
          className={`${styles.arrow} ${navButtonClassName} ${rightButtonClassName}`}
          aria-label={rightAriaLabel}
          onClick={() => scrollBy(1)}
        >
          <ChevronRight size={20} />
        </button>
      )}
    </div>
  )
}
