/** What screens keep free for the phone's tab bar, above the bottom inset. */
export const MOBILE_BOTTOM_TAB_TOTAL_HEIGHT_PX = 68

/** From the bottom edge to the top of the bar, for what stands right above it. */
export const getMobileBottomTabBarTopOffsetCss = () =>
  `calc(var(--sai-bottom) + ${MOBILE_BOTTOM_TAB_TOTAL_HEIGHT_PX}px)`
