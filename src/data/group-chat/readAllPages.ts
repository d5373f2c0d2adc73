import { clientMeta, type ApiResponse } from '#/core/http/apiResponse'
import { get, type Query } from '#/core/http/http'

const SIZE = 100
const MOST_PAGES = 20

export const isLastPage = (answer: ApiResponse<unknown[]>, size = SIZE) => {
  const rows = Array.isArray(answer.data) ? answer.data.length : 0
  const { pagination } = answer.meta ?? {}
  return rows === 0 || (pagination ? pagination.has_next === false : rows < size)
}

/** A whole list, page after page; a 404 means that there is nothing more. */
export async function readAllPages<Row>(
  url: string | null,
  read: (value: unknown) => Row[],
  { query, signal }: { query?: Query; signal?: AbortSignal } = {},
): Promise<ApiResponse<Row[]>> {
  const rows: Row[] = []
  let meta = clientMeta()
  let last = ''
  for (let page = 1; page <= MOST_PAGES; page++) {
    // The list of groups and the bell ask for the same at the same moment.
    const answer = await get<unknown[]>(
      url,
      { ...query, page, size: SIZE },
      { signal, cache: 'no-store' },
    )
    if (!answer.success && answer.error?.code !== 404) return { ...answer, data: [] }
    meta = answer.meta ?? meta
    // Some answer with the same page again and again.
    const text = JSON.stringify(answer.data)
    if (!answer.success || text === last) break
    last = text
    if (Array.isArray(answer.data)) rows.push(...answer.data.flatMap(read))
    if (isLastPage(answer)) break
  }
  return { success: true, data: rows, meta }
}
