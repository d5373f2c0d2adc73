/*
 * Builds the slides of the home banner from three sources in a fixed order: the backend's banner,
 * then the ads, then the way to the app. The list is computed anew when one of its inputs changes,
 * so it can be shown before all sources have answered.
 */
import { useMemo } from 'react'
import { formatUrl } from '#/core/addresses/formatUrl'
import { isNativeShell } from '#/core/native/shell'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { AdLocationCode, useAdSlotContent } from '#/data/ads/useAdSlotContent'
import type { AdSlot } from '#/data/ads/adSlots'
import { useIsPwaStandalone } from '#/ui/useIsPwaStandalone'
import {
  mapBackgroundImageToCarouselSlides,
  type CarouselSlide,
} from '#/media/carousel/carouselSlides'
import { DownloadSlideOverlay } from './DownloadSlideOverlay'
import { useBackgroundImage } from '#/media/carousel/useBackgroundImage'

/**
 * A picture wins over a video, and an ad whose address comes out empty is dropped. `place` is
 * counted before that: if the first ad falls out, a second one without an `adId` still gets the id
 * `ad-recommend-1`.
 */
const adSlides = (slot: AdSlot | null): CarouselSlide[] =>
  (slot?.ads ?? [])
    .map(({ adId, imageURL, videoURL, name, url }, place) => ({
      id: `ad-recommend-${adId || place}`,
      backgroundSrc: formatUrl(imageURL || videoURL),
      mediaType: imageURL ? ('image' as const) : ('video' as const),
      backgroundAlt: name || '广告',
      link: url || undefined,
    }))
    .filter(({ backgroundSrc }) => backgroundSrc)

/** What the banner of the creation home shows: the backend's pictures, ads, and the way to the app. */
export function useHomeSlides(locale: string) {
  const t = useTexts('components', locale)
  const isDesktop = useUIStore((ui) => ui.isDesktop)
  const isInstalled = useIsPwaStandalone()
  const ads = useAdSlotContent(AdLocationCode.RECOMMEND)
  const banner = useBackgroundImage('homepage-banner', 'high')

  const slides = useMemo(() => {
    const all = banner ? mapBackgroundImageToCarouselSlides(banner, isDesktop) : []
    all.push(...adSlides(ads))
    // Compared with `false` on purpose: any other value, `undefined` included, keeps the slide
    // out.
    if (isInstalled === false && !isNativeShell()) {
      all.push({
        id: 'download-android-client',
        backgroundSrc: `/images/download_banner${isDesktop ? '_pc' : ''}.webp`,
        backgroundAlt: '下载安卓客户端',
        link: 'inner://download',
        title: t('downloadLanding.downloadApp'),
        overlay: isDesktop ? <DownloadSlideOverlay locale={locale} /> : undefined,
      })
    }
    return all
  }, [banner, isDesktop, ads, isInstalled, t, locale])

  // Only `undefined` counts as loading. With `null` the wait is over, and the slides are the ads
  // and the download slide, if any.
  return { slides, loading: banner === undefined }
}
