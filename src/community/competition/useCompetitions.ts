import { usePagedList } from '#/core/requests/usePagedList'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useIsGuest } from '#/core/session/useIsGuest'
import {
  getCompetitionEntries,
  getCompetitions,
  getMyCompetitionEntries,
  getMyCompetitionEntriesByCompetitionId,
} from '#/data/competitions/competitionApi'
import { fullPages } from '../fullPages'

/** The first competition is the one that the tab is about; all others are past ones. */
export function useCompetitions() {
  const list = usePagedList(
    ({ signal, ...page }) => getCompetitions(page, { signal }),
    'competitions',
    fullPages,
  )
  const [featured, ...past] = list.items
  return { list, featured, past }
}

export type Competitions = ReturnType<typeof useCompetitions>

/** The works in a competition. */
export const useCompetitionEntries = (id: string) =>
  usePagedList(
    ({ signal, ...page }) => getCompetitionEntries(id, { id, ...page }, { signal }),
    id || null,
    fullPages,
  )

/** What the signed-in person has entered: in this competition, and in all there were. */
export function useMyEntries(id: string, wanted: boolean) {
  const viewerId = useCurrentUserId()
  const isKnown = wanted && viewerId !== ''
  const current = usePagedList(
    ({ signal, ...page }) =>
      getMyCompetitionEntriesByCompetitionId(id, { id, ...page }, { signal }),
    isKnown && id ? `${viewerId} ${id}` : null,
    fullPages,
  )
  const past = usePagedList(
    ({ signal, ...page }) => getMyCompetitionEntries(page, { signal }),
    isKnown ? viewerId : null,
    fullPages,
  )
  return { current, past, isGuest: useIsGuest() }
}
