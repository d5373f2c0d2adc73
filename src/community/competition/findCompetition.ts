import type { ApiResponse } from '#/core/http/apiResponse'
import { getCompetitionById, getCompetitions } from '#/data/competitions/competitionApi'
import type { Competition } from '#/data/posts/postTypes'

/** The competition with this id, else one that runs, else the latest; no data when there is none. */
export async function findCompetition(
  id: string,
  signal: AbortSignal,
): Promise<ApiResponse<Competition>> {
  if (id) {
    const named = await getCompetitionById(id, { signal })
    if (named.success && named.data) return named
  }
  const firstOf = async (status?: string): Promise<ApiResponse<Competition>> => {
    const answer = await getCompetitions({ page: 1, size: 1, status }, { signal })
    return { ...answer, data: answer.data?.[0] ?? null }
  }
  const running = await firstOf('active')
  return running.data ? running : firstOf()
}
