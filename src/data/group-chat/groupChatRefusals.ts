import { isMissing, isRefusedWith, type ApiError, type ApiResponse } from '#/core/http/apiResponse'

/** The backend's own code for a group that is gone. */
const GONE = 1000

/** The group no longer exists. */
export const isGroupChatMissingError = (error?: ApiError | null) =>
  isRefusedWith({ error }, GONE, 404)

/** The group is there, or none was asked for: what is missing are the rows of the list. */
export const isEmptyList = (answer: ApiResponse) => isMissing(answer) && answer.error?.code !== GONE
