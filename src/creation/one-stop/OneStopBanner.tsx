import { useEffect, useMemo, useState } from 'react'
import { useUIStore } from '#/core/useUIStore'
import { getBackgroundImageByKey, type BackgroundImage } from '#/data/homepage/homepageApi'
import { BannerCarousel } from '../home/BannerCarousel'
import { mapBackgroundImageToCarouselSlides } from '../home/carouselSlides'

/** The banner that the backend sets for the page; nothing where it sets none. */
export function OneStopBanner() {
  const isDesktop = useUIStore((ui) => ui.isDesktop)
  const [banner, setBanner] = useState<BackgroundImage | null>(null)
  useEffect(() => {
    const leaving = new AbortController()
    const { signal } = leaving
    void getBackgroundImageByKey('one-stop-banner', { signal }).then(({ success, data }) => {
      if (success && !signal.aborted) setBanner(data)
    })
    return () => leaving.abort()
  }, [])
  const slides = useMemo(
    () => (banner ? mapBackgroundImageToCarouselSlides(banner, isDesktop) : []),
    [banner, isDesktop],
  )
  return slides.length > 0 && <BannerCarousel slides={slides} />
}
