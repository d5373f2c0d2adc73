/*
 * Sets up the lists behind the tabs of the own page, each with a loader, its tab's name and the
 * active tab. As hooks, they run on every render whichever tab is shown. Works and favourites are
 * also tied to post marks through their setItems and keptAt, while history is not.
 */
import { useLocale } from '#/core/language/locale'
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
  usePostMarks(works.setItems, works.keptAt, true)

  const favorites = usePersonalList<MixedFavoriteItem>(
    async ({ page, size, signal }) => {
      const answer = await userProfileApi.mixedFavorites({ page, size }, { signal })
      // An answer without data counts as an empty page.
      const entries = answer.data ?? []
      // An entry may turn into no item or into several, so the number of items can differ from the
      // number of entries. The other fields of the answer pass through unchanged.
      return { ...answer, data: entries.flatMap((entry) => readMixedFavorite(entry, locale)) }
    },
    'favorites',
    activeTab,
    { isGone: isLetGo },
  )
  usePostMarks(favorites.setItems, favorites.keptAt, true)

  // Asks for completed generations only.
  const history = usePersonalList<AiGeneration>(
    ({ page, size }) => getAiGenerationHistory({ status: 'completed', page, size }),
    'history',
    activeTab,
  )
  return { works, favorites, history }
}
