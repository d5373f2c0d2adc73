import { Children, useState, type ReactNode } from 'react'
import styles from './LandingCrossfadeCarousel.module.css'

interface Props {
  activeIndex: number
  className?: string
  /** One child for each slide. */
  children: ReactNode
}

export function LandingCrossfadeCarousel({ activeIndex, className = '', children }: Props) {
  const [reached, setReached] = useState(activeIndex)
  if (activeIndex > reached) setReached(activeIndex)
  return (
    <div className={`${styles.carousel} ${className}`}>
      {Children.map(children, (slide, at) => (
        <div
          className={styles.slide}
          data-active={at === activeIndex}
          aria-hidden={at !== activeIndex}
        >
          {/* Who leaves at once has not paid for pictures that come later. */}
          {at <= reached + 1 && slide}
        </div>
      ))}
    </div>
  )
}
