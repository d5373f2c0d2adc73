import { useMemo } from 'react'
import { useLocale } from '#/core/language/locale'
import { pickLocalizedText, type LocaleMap } from '#/core/language/pickLocalizedText'
import { useTexts } from '#/core/language/texts'
import { useAnswer } from '#/core/requests/useAnswer'
import { useAskedAgain } from '#/core/requests/useAskedAgain'
import { getHomepageTabs, type HomepageTab } from '#/data/homepage/homepageApi'
import { toHomepageTabApiPath, type ShortVideoFeedSource } from '#/short-video/feed/feedSources'

export interface ShortVideoTab {
  id: string
  label: string
  source: ShortVideoFeedSource
  homepageTabUrl?: string
  /** Its clips are the parts of series. */
  isShortDramaTab?: boolean
}

const namesOf = (map: LocaleMap) =>
  Object.values(map).flatMap((name) => (typeof name === 'string' && name.trim()) || [])

const isDrama = (name: string) => /^(短剧|短劇|drama)$/i.test(name)

function readTab(tab: HomepageTab, place: number, locale: string): ShortVideoTab[] {
  const { url, tabRole, displayName } = tab
  const path = toHomepageTabApiPath(url)
  // The recommended clips have a tab of their own.
  if (!path || tabRole === 'recommend' || path === '/homepage/short-videos') return []
  const names = namesOf(displayName ?? {})
  const label = pickLocalizedText(displayName, locale, ['zh-hans', 'en']).trim() || names[0]
  if (!label) return []
  return [
    {
      id: tabRole === 'following' ? 'following' : `homepage-tab-${place}`,
      label,
      source: 'home-tab',
      homepageTabUrl: path,
      isShortDramaTab: names.some(isDrama),
    },
  ]
}

/**
 * The tabs of the short video page from left to right; `known` once the server has named its own, or
 * could not be heard.
 */
export function useHomepageTabs(hasFollowed: boolean) {
  const locale = useLocale()
  const t = useTexts('shortVideo.tabs')
  const { data, loading } = useAskedAgain(
    useAnswer((signal) => getHomepageTabs({ signal }), locale),
  )

  const tabs = useMemo(() => {
    const given = (data ?? []).flatMap((tab, i) => readTab(tab, i, locale))
    const own = { id: 'following', label: t('following'), source: 'home-following' } as const
    // Ours stays when the server's comes late: the feed would begin anew under those who watch it.
    const following = hasFollowed ? own : given.find(({ id }) => id === 'following')
    const last: ShortVideoTab = { id: 'recommend', label: t('recommend'), source: 'home' }
    return [
      ...given.filter((tab) => tab.id !== 'following').reverse(),
      ...(following ? [following] : []),
      last,
    ]
  }, [data, hasFollowed, locale, t])
  return { tabs, known: !loading }
}
