import { useLocale } from '#/core/language/locale'
import { useUserStore } from '#/core/session/useUserStore'
import { useMarkChanges } from '#/data/engagement/markChanges'
import { getAiGenerationHistory } from '#/data/generations/aiGenerationApi'
import type { AiGeneration } from '#/data/generations/generationTypes'
import { usePostMarks } from '#/data/posts/postMarks'
import type { CommunityPost } from '#/data/posts/postTypes'
import { userProfileApi } from '#/data/users/userProfileApi'
import type { PersonalTab } from '#/navigation/paths/profilePaths'
import { isLetGo, readMixedFavorite, type MixedFavoriteItem } from '../tabs/mixedFavorites'
import { usePersonalList } from '../tabs/usePersonalList'

/** What stands under the tabs of the own page. */
export function usePersonalLists(activeTab: PersonalTab) {
  const locale = useLocale()
  const works = usePersonalList<CommunityPost>(
    ({ page, size, signal }) => userProfileApi.myPosts({ page, size }, { signal }),
    'works',
    activeTab,
  )
  usePostMarks(works.setItems, works.keptAt)

  const favorites = usePersonalList<MixedFavoriteItem>(
    async ({ page, size, signal }) => {
      const answer = await userProfileApi.mixedFavorites({ page, size }, { signal })
      const entries = answer.data ?? []
      return { ...answer, data: entries.flatMap((entry) => readMixedFavorite(entry, locale)) }
    },
    'favorites',
    activeTab,
    { isGone: isLetGo },
  )
  const { keptAt, asLeft, refresh } = favorites
  usePostMarks(favorites.setItems, keptAt)
  useMarkChanges(({ kind, id, isOn }) => {
    const isNew = kind === 'favorite' && isOn && !asLeft().items.some((item) => item.id === id)
    if (keptAt && isNew) void refresh()
  }, keptAt)

  const history = usePersonalList<AiGeneration>(
    ({ page, size }) => getAiGenerationHistory({ status: 'completed', page, size }),
    'history',
    activeTab,
    // What has been made since has cost coins.
    { version: useUserStore((session) => session.creditsBalance) },
  )
  return { works, favorites, history }
}
