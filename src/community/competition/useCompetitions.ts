import type { ApiResponse } from '#/core/http/apiResponse'
import { idOf } from '#/core/normalizeIdText'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { useUserStore } from '#/core/session/useUserStore'
import { usePagedList } from '#/core/usePagedList'
import {
  getCompetitionEntries,
  getCompetitions,
  getMyCompetitionEntries,
  getMyCompetitionEntriesByCompetitionId,
} from '#/data/competitions/competitionApi'

const size = 10
const pages = {
  size,
  /** These lists say nothing of their length: every full page may have another behind it. */
  hasMore: ({ data }: ApiResponse<unknown[]>) => (data?.length ?? 0) >= size,
}

/** The first competition is the one that the tab is about; all others are past ones. */
export function useCompetitions() {
  const list = usePagedList(
    ({ signal, ...page }) => getCompetitions(page, { signal }),
    'competitions',
    pages,
  )
  const [featured, ...past] = list.items
  return { list, featured, past }
}

/** The works in a competition. */
export const useCompetitionEntries = (id: string) =>
  usePagedList(
    ({ signal, ...page }) => getCompetitionEntries(id, { id, ...page }, { signal }),
    id || null,
    pages,
  )

/** What the signed-in person has entered: in this competition, and in all there were. */
export function useMyEntries(id: string, wanted: boolean) {
  const restored = useAuthHydration()
  const viewerId = useUserStore(({ isAuthenticated, user }) => (isAuthenticated ? idOf(user) : ''))
  const isKnown = wanted && viewerId !== ''
  const current = usePagedList(
    ({ signal, ...page }) =>
      getMyCompetitionEntriesByCompetitionId(id, { id, ...page }, { signal }),
    isKnown && id ? `${viewerId} ${id}` : null,
    pages,
  )
  const past = usePagedList(
    ({ signal, ...page }) => getMyCompetitionEntries(page, { signal }),
    isKnown ? viewerId : null,
    pages,
  )
  return { current, past, isGuest: restored && !viewerId }
}
