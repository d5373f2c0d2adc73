import type { Locale } from '#/core/language/locale'

/** What the tracking service knows this page by. */
export const LANDING_PAGE_ID = 'download_landing_page'

/** Width from which the desktop design stands in place of the phone's. */
export const DESKTOP = '(min-width: 1024px)'
export const BELOW_DESKTOP = '(max-width: 1023.98px)'

/** Their readers get the buttons as pictures, with the lettering in them. */
const IMAGE_BUTTON_LOCALES: Locale[] = ['zh-hans', 'zh-hant']
export const hasImageButtons = (locale: Locale) => IMAGE_BUTTON_LOCALES.includes(locale)

export const SLIDES = [1, 2, 3]
export const SLIDE_MS = 5000

/** `aspect` of the two large buttons in both designs. */
export const ACTION_ASPECT = 223 / 115

export const landingPicture = (design: 'mobile' | 'desktop', name: string) =>
  `/images/download-landing/${design}/${name}.webp`
