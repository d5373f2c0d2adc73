import { Clapperboard, Gift, UserRound, UsersRound } from 'lucide-react'
import type { ReactNode } from 'react'
import type { OrvaneTexts } from '#/core/language/catalogTypes'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import { trackNavigation } from '#/data/tracking/webSdk'

/** One of the product's main destinations. */
export interface NavigationItem {
  key: string
  label: string
  icon: ReactNode
  /** Path below the locale. */
  route: string
}

const outlined = { size: 20, strokeWidth: 1.8, 'aria-hidden': true }
const filled = {
  width: 20,
  height: 20,
  viewBox: '0 0 20 20',
  fill: 'currentColor',
  'aria-hidden': true,
}

const sparkle = (
  <svg {...filled}>
    <path d="M8.2 3.6c.3 0 .55.2.63.5l.72 2.75a4 4 0 0 0 2.85 2.85l2.75.72a.65.65 0 0 1 0 1.26l-2.75.72a4 4 0 0 0-2.85 2.85l-.72 2.75a.65.65 0 0 1-1.26 0l-.72-2.75A4 4 0 0 0 4 12.4l-2.75-.72a.65.65 0 0 1 0-1.26L4 9.7a4 4 0 0 0 2.85-2.85L7.57 4.1c.08-.3.33-.5.63-.5Z" />
    <path
      d="M15.4 1.2v4.4M13.2 3.4h4.4"
      stroke="currentColor"
      strokeWidth="1.5"
      strokeLinecap="round"
    />
    <circle cx="16.6" cy="16.2" r="1.55" fill="none" stroke="currentColor" strokeWidth="1.4" />
  </svg>
)

const framedPicture = (
  <svg {...filled}>
    <path
      fillRule="evenodd"
      d="M5 2.2h10A2.8 2.8 0 0 1 17.8 5v10a2.8 2.8 0 0 1-2.8 2.8H5A2.8 2.8 0 0 1 2.2 15V5A2.8 2.8 0 0 1 5 2.2Zm2 3.2a1.7 1.7 0 1 0 0 3.4 1.7 1.7 0 0 0 0-3.4Zm-2.6 9.2c0 .55.45 1 1 1h9.2a1 1 0 0 0 1-1v-2.2l-2.9-2.9a1 1 0 0 0-1.42 0L7.9 12.9l-1.2-1.2a1 1 0 0 0-1.42 0l-.88.88v2.02Z"
    />
  </svg>
)

/** The main destinations in their order; each bar leaves out what it doesn't show. */
export const getNavigationList = ({ menu }: OrvaneTexts): NavigationItem[] => [
  { key: 'creation', label: menu.creation, icon: sparkle, route: '/creation' },
  { key: 'works-wall', label: menu.displayWall, icon: framedPicture, route: '/works-wall' },
  { key: 'community', label: menu.home, icon: <UsersRound {...outlined} />, route: '/community' },
  { key: 'ad-page', label: menu.adPage, icon: <Gift {...outlined} />, route: '/ad-page' },
  {
    key: 'short-video',
    label: menu.shortVideo,
    icon: <Clapperboard {...outlined} />,
    route: '/short-video',
  },
  { key: 'personal', label: menu.personal, icon: <UserRound {...outlined} />, route: '/personal' },
]

/** Sent as they stand, whatever the page's language. */
const NAV_TRACKING_NAMES: Record<string, string> = {
  creation: '创作空间',
  'works-wall': '作品墙',
  community: '社区',
  'ad-page': '福利',
  'short-video': '短视频',
  personal: '我的',
}

/** Called for a tap on a main destination; one that is open already reports nothing. */
export function reportNavItemClick(item: NavigationItem, isSelected: boolean): void {
  if (isSelected) return
  if (item.key === 'personal') void refreshCreditsBalanceFromApi()
  const name = NAV_TRACKING_NAMES[item.key]
  if (name) trackNavigation({ navigation_key: item.key.replace('-', '_'), navigation_name: name })
}
