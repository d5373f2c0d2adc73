/*
 * Answers three questions of the signed-in person: their invitation link, their totals, and who
 * has joined through them. The totals and the list both read inviteesOf, so they speak of the same
 * people.
 */
import { Hono } from 'hono'
import type { Api } from '../context'
import { iso, list, ok } from '../envelope'
import { inviteesOf } from '../coins/invitations'
import { newestFirst } from '../community/posts'
import { signedIn } from '../request'

export const invitations = new Hono<Api>()

invitations.get('/invitations/me/link', (c) => {
  const { inviteCode, preferredLanguage } = signedIn(c)
  const link = new URL(`/${preferredLanguage}/creation`, c.req.url)
  link.searchParams.set('inviteCode', inviteCode)
  return ok(c, { inviteCode, link: link.href })
})

invitations.get('/invitations/me/stats', (c) => {
  const me = signedIn(c)
  const invitees = inviteesOf(c.var.records, me)
  // Pending comes from another source, the invitedGuests map: two guests holding this person's
  // code count as 2.
  return ok(c, {
    totalInvited: invitees.length,
    totalAwarded: invitees.filter((user) => user.inviterRewarded).length,
    pending: [...c.var.records.invitedGuests.values()].filter((code) => code === me.inviteCode)
      .length,
  })
})

invitations.get('/invitations/me/list', (c) => {
  const rows = newestFirst(inviteesOf(c.var.records, signedIn(c)))
  // An invitee with a closed account keeps a row, but without names: spreading false adds no key,
  // so invitee is absent and not null.
  return list(c, rows, (user) => ({
    id: `i${user.id}`,
    inviteeID: user.id,
    ...(!user.closed && { invitee: { nickname: user.nickname, username: user.username } }),
    inviterAwarded: user.inviterRewarded,
    status: '已注册',
    createdAt: iso(user.createdAt),
  }))
})
