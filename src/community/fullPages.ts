import type { ApiResponse } from '#/core/http/apiResponse'

const size = 10

/** For lists that do not say how long they are: every full page may have another behind it. */
export const fullPages = {
  size,
  hasMore: ({ data, rows = data?.length ?? 0 }: ApiResponse<unknown[]>) => rows >= size,
}
