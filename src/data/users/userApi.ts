import { api } from '#/core/apiPath'
import { get, put, request } from '#/core/http/http'
import type { SessionUser } from '#/core/useUserStore'
import { searchUsers } from './searchUsers'

/** With a token of its own it asks whose that is, and leaves the session aside. */
export const getCurrentUser = (options?: { accessToken?: string; signal?: AbortSignal }) =>
  get<SessionUser>('/users/me', undefined, options)

/** Screens send the one field that was changed. */
export const updateUser = (userId: string | number, fields: Partial<SessionUser>) =>
  put<SessionUser>(api`/users/${userId}`, fields)

export const deleteCurrentUser = (body: { password: string }) =>
  request({ url: '/users/me', method: 'DELETE', data: body })

/** The signed-in account, and the search for others. */
export const userApi = {
  me: getCurrentUser,
  update: updateUser,
  deleteMe: deleteCurrentUser,
  search: searchUsers,
}
