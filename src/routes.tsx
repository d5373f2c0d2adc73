import type { ComponentType } from 'react'
import type { RouteObject } from 'react-router'
import { CoverLayout } from '#/frame/covers/CoverLayout'
import { noteMissingCode } from '#/core/missingCode'
import { LocaleIndexPage } from '#/frame/LocaleIndexPage'
import { LocaleLayout } from '#/frame/LocaleLayout'
import { NotFoundPage } from '#/frame/NotFoundPage'
import { RootIndexPage } from '#/frame/RootIndexPage'
import { RootLayout } from '#/frame/RootLayout'
import { ScreenError } from '#/frame/ScreenError'
import { ViewerLayout } from '#/frame/covers/ViewerLayout'
import { isScreenPath } from '#/navigation/paths/appPaths'
import { mediaSection } from '#/media/release/mediaSection'
import { ScreenState } from '#/ui/states/ScreenState'

/** Every address below /{locale} and the file of its screen, which loads with its route only. */
export const screens: Record<string, string> = {
  'ad-page': 'growth/ads/AdPage',
  'auth/login': 'auth/LoginPage',
  'auth/register': 'auth/RegisterPage',
  'auth/forgot-password': 'auth/ForgotPasswordPage',
  'auth/oauth-callback': 'auth/OAuthCallbackPage',
  'auth/oauth-popup-callback': 'auth/OAuthPopupCallbackPage',
  community: 'community/CommunityPage',
  'community/reward-rules': 'community/competition/CommunityRewardRulesPage',
  'community/search': 'community/search/CommunitySearchPage',
  'community/topic': 'community/topic/CommunityTopicPage',
  creation: 'creation/CreationHomePage',
  'creation/ai-comic-scripts': 'creation/comic-scripts/AiComicScriptsPage',
  'creation/ai-short-drama': 'drama-studio/list/AiShortDramaListPage',
  'creation/ai-short-drama/create': 'drama-studio/editor/AiShortDramaCreatePage',
  'creation/tasks': 'creation/tasks/CreationTasksPage',
  'creation/tasks/preview': 'creation/tasks/CreationTaskPreviewPage',
  'creation/tools': 'ai-tools/AiToolListPage',
  'creation/tools/ai-tool': 'ai-tools/AiToolPage',
  'creation/tools/ai-tool/demo': 'ai-tools/AiToolDemoPage',
  'creation/tools/one-stop': 'creation/one-stop/OneStopToolPage',
  'credits/history': 'credits/history/CreditsHistoryPage',
  'daily-checkin': 'credits/checkin/DailyCheckinPage',
  download: 'growth/download/landing/DownloadPage',
  'media-viewer': 'media-viewer/MediaViewerPage',
  notifications: 'notifications/NotificationsPage',
  'notifications/group-chats': 'notifications/GroupChatsPage',
  'notifications/group-chats/create': 'notifications/GroupChatsPage',
  'notifications/group-chats/search': 'notifications/GroupChatsPage',
  personal: 'personal/profile/PersonalPage',
  'personal/profile': 'personal/profile/ProfileEditPage',
  'personal/settings': 'personal/settings/SettingsPage',
  'personal/settings/feedback': 'personal/feedback/FeedbackPage',
  'personal/settings/language': 'personal/settings/LanguageSettingsPage',
  'personal/settings/privacy': 'personal/settings/PrivacyPolicyPage',
  'personal/settings/region': 'personal/settings/RegionSettingsPage',
  'personal/settings/terms': 'personal/settings/TermsOfServicePage',
  'personal/share': 'personal/invitation/PersonalSharePage',
  'personal/user': 'personal/profile/PublicUserPage',
  'personal/user/following': 'personal/profile/FollowingListPage',
  publish: 'publish/PublishPage',
  'pwa-install': 'growth/install-guide/PwaInstallPage',
  recharge: 'credits/recharge/RechargePage',
  'short-drama-viewer': 'short-video/ShortDramaViewerPage',
  'short-video': 'short-video/ShortVideoPage',
  'short-video/notifications': 'notifications/ShortVideoNotificationsPage',
  'works-wall': 'works-wall/WorksWallPage',
}

const files = import.meta.glob<{ default: ComponentType }>([
  './*/**/*Page.tsx',
  '!./frame/{RootIndex,LocaleIndex,NotFound}Page.tsx',
])

const screen = ([path, file]: [string, string]): RouteObject => ({
  id: path,
  path,
  lazy: async () => ({
    Component: (await files[`./${file}.tsx`]!().catch(noteMissingCode)).default,
  }),
})

/** Sections full of media: leaving one frees them, moving inside it does not. */
const mediaSections = ['community', 'creation', 'personal', 'short-video']
const sectionOf = ([path]: [string, string]) =>
  mediaSections.find((name) => name === path.split('/')[0])

const screensOf = (section?: string) =>
  Object.entries(screens)
    .filter((entry) => sectionOf(entry) === section)
    .map(screen)

/** What is opened from one of these lists lies over it. */
const coveredLists = ['creation/tools', 'creation/ai-short-drama']

/** A screen that throws, or whose code is late, keeps all around it, so that every way on stays open. */
const guarded = (children: RouteObject[]): RouteObject => ({
  ErrorBoundary: ScreenError,
  // While the first screen's code, which has failed once, is asked for again.
  hydrateFallbackElement: <ScreenState is="loading" />,
  children,
})

function childrenOf(section: string): RouteObject[] {
  const all = screensOf(section)
  const below = (list: string) => all.filter(({ path }) => path?.startsWith(list))
  const lists = coveredLists.filter((list) => below(list).length)
  return [
    ...lists.map((list) => ({
      element: <CoverLayout key={list} covers={(path) => !isScreenPath(path, list)} />,
      children: [guarded(below(list))],
    })),
    ...all.filter((route) => !lists.some((list) => below(list).includes(route))),
  ]
}

export const routes: RouteObject[] = [
  {
    Component: RootLayout,
    ErrorBoundary: ScreenError,
    children: [
      { path: '/', Component: RootIndexPage },
      {
        path: '/:locale',
        Component: LocaleLayout,
        children: [
          { id: 'home', index: true, Component: LocaleIndexPage },
          {
            Component: ViewerLayout,
            children: [
              guarded([
                ...mediaSections.map((name) => mediaSection(name, childrenOf(name))),
                ...screensOf(),
              ]),
            ],
          },
        ],
      },
      { id: 'not-found', path: '*', Component: NotFoundPage },
    ],
  },
]
