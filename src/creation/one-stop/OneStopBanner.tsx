/*
 * Asks for the page's banner and shows its slides in a carousel, fitted to phones or wide windows.
 */
import { useMemo } from 'react'
import { useUIStore } from '#/core/useUIStore'
import { BannerCarousel } from '#/media/carousel/BannerCarousel'
import { mapBackgroundImageToCarouselSlides } from '#/media/carousel/carouselSlides'
import { useBackgroundImage } from '#/media/carousel/useBackgroundImage'
import styles from './OneStopBanner.module.css'

/** The banner that the backend sets for the page; nothing where it sets none. */
export function OneStopBanner() {
  const isDesktop = useUIStore((ui) => ui.isDesktop)
  const banner = useBackgroundImage('one-stop-banner')
  const slides = useMemo(
    () => banner && mapBackgroundImageToCarouselSlides(banner, isDesktop),
    [banner, isDesktop],
  )
  // Only `null` leaves the banner out. While it is `undefined`, the carousel is drawn and gets
  // `undefined` as its slides.
  return slides !== null && <BannerCarousel slides={slides} className={styles.banner} />
}
