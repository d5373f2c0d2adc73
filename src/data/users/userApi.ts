/*
 * Calls that read, change and delete an account through the shared HTTP helpers, gathered in one
 * object.
 */
import { api } from '#/core/addresses/apiPath'
import { getCurrentUser, put, request } from '#/core/http/http'
import type { SessionUser } from '#/core/session/useUserStore'

/** Screens send the one field that was changed. */
export const updateUser = (userId: string | number, fields: Partial<SessionUser>) =>
  put<SessionUser>(api`/users/${userId}`, fields)

/**
 * The password travels in the body of the DELETE and so stays out of the URL.
 */
export const deleteCurrentUser = (body: { password: string }) =>
  request({ url: '/users/me', method: 'DELETE', data: body })

/** The signed-in account. */
export const userApi = {
  me: getCurrentUser,
  update: updateUser,
  deleteMe: deleteCurrentUser,
}
