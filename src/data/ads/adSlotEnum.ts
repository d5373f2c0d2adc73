/** The areas of the product that ads can switch on. */
export const AdSlotEnum = {
  SPLASH: 'splash',
  PERSONAL_PAGE: 'personalPage',
  GLOBAL_BOTTOM_RIGHT_SMALL: 'globalBottomRightSmall',
  GLOBAL_BOTTOM: 'globalBottom',
  GLOBAL_DIALOG: 'globalDialog',
  SHORT_VIDEO_DIALOG: 'shortVideoDialog',
  LIST_CARD: 'listCard',
  AD_PAGE: 'adPage',
} as const

export type AdArea = (typeof AdSlotEnum)[keyof typeof AdSlotEnum]
