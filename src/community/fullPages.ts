import { isFullPage, type ApiResponse } from '#/core/http/apiResponse'

const size = 10

/** For lists that do not say how long they are: every full page may have another behind it. */
export const fullPages = {
  size,
  hasMore: (answer: ApiResponse<unknown[]>) => isFullPage(answer, size),
}
