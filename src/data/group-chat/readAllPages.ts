import { clientMeta, isFullPage, type ApiResponse } from '#/core/http/apiResponse'
import { get, type Query } from '#/core/http/http'
import { mergeById } from '#/core/requests/mergeById'
import { isEmptyList } from './groupChatRefusals'

const SIZE = 100
const MOST_PAGES = 20

/** For a page with something new on it; one without ends a list anyway. */
export const isLastPage = (answer: ApiResponse<unknown[]>) => {
  const { pagination } = answer.meta ?? {}
  return pagination ? pagination.has_next === false : !isFullPage(answer, SIZE)
}

/** A whole list, page after page, each entry once; a 404 means that there is nothing more. */
export async function readAllPages<Row extends { id: string }>(
  url: string | null,
  read: (value: unknown) => Row[],
  { query, signal }: { query?: Query; signal?: AbortSignal } = {},
): Promise<ApiResponse<Row[]>> {
  let rows: Row[] = []
  let meta = clientMeta()
  for (let page = 1; page <= MOST_PAGES; page++) {
    // The list of groups and the bell ask for the same at the same moment.
    const answer = await get<unknown[]>(
      url,
      { ...query, page, size: SIZE },
      { signal, cache: 'no-store' },
    )
    if (!answer.success && !isEmptyList(answer)) return { ...answer, data: [] }
    meta = answer.meta ?? meta
    if (!answer.success || !Array.isArray(answer.data)) break
    const known = rows
    rows = mergeById(rows, answer.data.flatMap(read))
    // Some backends give the same page whatever is asked for.
    if (rows === known || isLastPage(answer)) break
  }
  return { success: true, data: rows, meta }
}
