import { expect, test } from 'vitest'
import {
  mapBackgroundImageToCarouselSlides,
  mapBannerToCarouselSlides,
  mediaTypeOf,
} from './carouselSlides'

test.each([
  ['/clip.MP4?v=2', 'video'],
  ['/clip.ogv#t=1', 'video'],
  ['/clip.mp4.webp', 'image'],
  ['/picture?next=a.mp4', 'image'],
  ['', 'image'],
])('%s is shown as %s', (address, kind) => expect(mediaTypeOf(address)).toBe(kind))

test("a tool's banner leaves out empty entries and has no links", () => {
  const banner = { pc: ['/wide.mp4'], h5: ['', '/small.webp'], title: 'Hi' }
  expect(mapBannerToCarouselSlides(banner, false, '7')).toMatchObject([
    { id: '7-0', mediaType: 'image', title: 'Hi', subtitle: '' },
  ])
  expect(mapBannerToCarouselSlides(banner, true)).toMatchObject([
    { id: 'banner-0', mediaType: 'video' },
  ])
  expect(mapBannerToCarouselSlides(null, true)).toEqual([])
})

test('a banner of the backend pairs pictures with links and falls back from text to text', () => {
  const record = {
    id: 'home',
    title: 'Record',
    subtitle: 'Below',
    banner: { pc: ['/1.webp', '/2.webp', '/3.webp'], link: ['inner://a'], title: '' },
  }
  const slides = mapBackgroundImageToCarouselSlides(record, true)
  expect(slides.map(({ id, link }) => [id, link])).toEqual([
    ['home-0', 'inner://a'],
    ['home-1', undefined],
    ['home-2', undefined],
  ])
  // An empty text is meant; only a missing one is replaced.
  expect(slides[2]).toMatchObject({ title: '', subtitle: 'Below' })
  expect(mapBackgroundImageToCarouselSlides(record, false)).toEqual([])
})
