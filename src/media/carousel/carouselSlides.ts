import type { ReactNode } from 'react'
import { formatUrl } from '#/core/addresses/formatUrl'
import type { AiTool } from '#/data/ai-tools/toolTypes'
import type { BackgroundImage } from '#/data/homepage/homepageApi'

/** One picture or clip of a `BannerCarousel`. */
export interface CarouselSlide {
  id?: string
  /** Absolute. */
  backgroundSrc: string
  /** Told by the address unless given. */
  mediaType?: 'image' | 'video'
  backgroundAlt?: string
  /** For the screen that shows the carousel; the carousel itself does not read it. */
  link?: string
  title?: string
  subtitle?: string
  /** In place of title and subtitle. */
  overlay?: ReactNode
}

export const mediaTypeOf = (address: string): 'image' | 'video' =>
  /\.(mp4|webm|mov|m4v|ogv)$/i.test(address.split(/[?#]/)[0]!) ? 'video' : 'image'

/** The banner of an AI tool. */
export function mapBannerToCarouselSlides(
  banner: AiTool['banner'] | undefined,
  isDesktop: boolean,
  idPrefix = 'banner',
): CarouselSlide[] {
  const addresses = (isDesktop ? banner?.pc : banner?.h5) ?? []
  return addresses.filter(Boolean).map((address, place) => {
    const backgroundSrc = formatUrl(address)
    return {
      id: `${idPrefix}-${place}`,
      backgroundSrc,
      mediaType: mediaTypeOf(backgroundSrc),
      title: banner?.title ?? '',
      subtitle: banner?.subTitle ?? '',
    }
  })
}

/** A banner that the backend sets for a place in the product. */
export function mapBackgroundImageToCarouselSlides(
  record: BackgroundImage,
  isDesktop: boolean,
): CarouselSlide[] {
  const { banner } = record
  const addresses = (isDesktop ? banner?.pc : banner?.h5) ?? []
  return addresses.map((address, place) => {
    const backgroundSrc = formatUrl(address)
    return {
      id: `${record.id}-${place}`,
      backgroundSrc,
      mediaType: mediaTypeOf(backgroundSrc),
      link: banner?.link?.[place] || undefined,
      title: banner?.title ?? record.title ?? '',
      subtitle: banner?.subTitle ?? banner?.subtitle ?? record.subtitle ?? '',
    }
  })
}
