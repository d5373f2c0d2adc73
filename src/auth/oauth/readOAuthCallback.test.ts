/*
 * Runs `readOAuthCallback` over pairs of query and fragment, to pin down which value wins when a
 * name is repeated, empty or present in both.
 */
import { expect, test } from 'vitest'
import { readOAuthCallback } from './readOAuthCallback'

const signedIn = (token: string) => ({ ok: true, token })
const failed = (errorMessage: string) => ({ ok: false, errorMessage })

// An empty `status` gives way to `code`. In "?status=&token=T" `code` is absent, so the status is
// null and accepted; in "?status=&code=&token=T" it is "", which is refused.
test.each([
  ['?status=0&token=T', '', signedIn('T')],
  ['?code=success&accessToken=T', '', signedIn('T')],
  ['', '#access_token=a%2Bb', signedIn('a+b')],
  ['?token=query', '#token=first&token=last', signedIn('last')],
  ['?token=first&token=last', '', signedIn('first')],
  ['?status=&code=0&token=T', '', signedIn('T')],
  ['?status=&token=T', '', signedIn('T')],
  ['?status=&code=&token=T', '', failed('')],
  ['?status=SUCCESS&token=T', '', failed('')],
  ['?status=1&token=T&error_description=Not+today', '', failed('Not today')],
  ['?status=0&token=', '#error=denied', failed('denied')],
  ['?errorMessage=&error=b', '', failed('b')],
])('a return with %j and %j', (query, fragment, expected) => {
  expect(readOAuthCallback(query, fragment)).toMatchObject(expected)
})
