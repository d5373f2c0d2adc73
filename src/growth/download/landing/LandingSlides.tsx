/*
 * Mounts the pictures of all slides at once and lets the carousel fade to the active one.
 */
import { LandingCrossfadeCarousel } from './kit/LandingCrossfadeCarousel'
import { LandingPicture } from './kit/LandingPicture'
import { landingPicture, SLIDES } from './landingPage'
import styles from './LandingSlides.module.css'

interface Props {
  design: 'mobile' | 'desktop'
  kind: 'promo' | 'showcase'
  activeIndex: number
}

export function LandingSlides({ design, kind, activeIndex }: Props) {
  // File names join kind and slide, as in `promo-1`. Slide 1 is fetched ahead of the others, which
  // can wait.
  return (
    <LandingCrossfadeCarousel activeIndex={activeIndex}>
      {SLIDES.map((slide) => (
        <LandingPicture
          key={slide}
          src={landingPicture(design, `${kind}-${slide}`)}
          fetchPriority={slide === 1 ? 'high' : 'low'}
          className={styles[kind]}
        />
      ))}
    </LandingCrossfadeCarousel>
  )
}
