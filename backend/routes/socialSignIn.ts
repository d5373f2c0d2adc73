/*
 * Runs a sign-in in three steps joined by the socialSignIns map. The first checks provider and
 * callback and stores both under a random state; the second shows a page of people to choose from;
 * the third uses up the state and redirects with a token or an error. The callback is read from
 * the map in the last step, not from the form, so it is the one that was checked.
 */
import { randomBytes } from 'node:crypto'
import { Hono } from 'hono'
import { html } from 'hono/html'
import { newcomer, userByName } from '../accounts'
import type { Api, Call } from '../context'
import { ok, Refusal } from '../envelope'
import { absolute } from '../media'
import { bodyOf, textOf } from '../request'
import { demo } from '../seed/people'
import { openSession } from '../sessions'
import { outsidePage } from '../views/outsidePage'

/** Signing in with an account from elsewhere, and the page that plays that elsewhere. */
export const socialSignIn = new Hono<Api>()

const providers: Record<string, string> = { google: 'Google', twitter: 'X' }
const nativeCallback = 'com.mivo.mivoai://oauth-callback'

/** The token goes to the callback, so only the page that asked and our own phone app may be one. */
function isOurs(c: Call, callback: string) {
  // The app's address is compared as a whole, because a scheme of its own has no web origin to
  // compare.
  if (callback === nativeCallback) return true
  if (!URL.canParse(callback)) return false
  const { origin, pathname } = new URL(callback)
  const asking = c.req.header('origin') ?? new URL(c.req.url).origin
  // The path must be one segment followed by the callback's name: /en/auth/oauth-callback and
  // /en/auth/oauth-popup-callback pass, with or without a closing slash, but /auth/oauth-callback
  // alone does not.
  return origin === asking && /^\/[\w-]+\/auth\/oauth(-popup)?-callback\/?$/.test(pathname)
}

socialSignIn.post('/auth/oauth/authurl', async (c) => {
  const body = await bodyOf(c)
  const provider = providers[textOf(body.provider)]
  const callback = textOf(body.callback)
  if (!provider) throw new Refusal(400, 'This way to sign in is not available')
  if (!isOurs(c, callback)) throw new Refusal(400, 'This address cannot take a sign-in')
  // Twelve random bytes become 16 characters of base64url, which can stand in a query without
  // escaping.
  const state = randomBytes(12).toString('base64url')
  c.var.records.socialSignIns.set(state, { provider, callback })
  return ok(c, { url: `${new URL(c.req.url).origin}/api/auth/oauth/consent?state=${state}` })
})

const expired = 'This sign-in has expired. Close the window and start again.'

socialSignIn.get('/auth/oauth/consent', (c) => {
  const state = c.req.query('state') ?? ''
  // The state is only looked up here and stays in the map, so the page can be reloaded before a
  // choice is made.
  const asked = c.var.records.socialSignIns.get(state)
  if (!asked) return c.text(expired, 410)
  // A username that the records do not know is dropped, and the page simply has one button fewer.
  const people = [demo.username, 'yuki_t']
    .map((username) => userByName(c.var.records, username))
    .filter((user) => user !== undefined)
  return c.html(
    outsidePage(
      `Sign in with ${asked.provider}`,
      html`<p>This page stands in for ${asked.provider}. Who would you like to be?</p>
        <input type="hidden" name="state" value="${state}" />
        ${people.map(
          (user) =>
            html`<button name="choice" value="${user.username}">
              <img src="${absolute(c, user.avatar)}" alt="" />${user.nickname}
            </button>`,
        )}
        <button name="choice" value="new">Somebody new</button>
        <button name="choice" value="refuse" class="no">Don’t allow</button>`,
    ),
  )
})

socialSignIn.post('/auth/oauth/consent', async (c) => {
  const { records } = c.var
  const form = await c.req.parseBody()
  const asked = records.socialSignIns.get(textOf(form.state))
  if (!asked) return c.text(expired, 410)
  // Removed before a session is opened, so the same form sent twice gets the 410 the second time.
  records.socialSignIns.delete(textOf(form.state))
  const choice = textOf(form.choice)
  // Any choice but "new" is looked up as a username; one that fits nobody leaves user undefined
  // and leads to the error address.
  const user =
    choice === 'new'
      ? newcomer(records, { username: `friend${records.newId()}`, nickname: 'New friend' })
      : userByName(records, choice)
  // In the fragment, which no server on the way gets to see or log.
  return c.redirect(
    user
      ? `${asked.callback}#status=0&token=${openSession(records, user).token}`
      : `${asked.callback}?status=1&error_description=${encodeURIComponent('You did not allow the sign-in')}`,
    303,
  )
})
