import { safeLocal } from '#/core/safeStorage'

const FLAG = 'mivoai_auth_remember_me'
const USERNAME = 'mivoai_auth_remember_username'

/** The account name that "Remember me" keeps on this device; never a password. */
export function readRememberedAccount() {
  const remember = safeLocal.get(FLAG) === '1'
  return { remember, username: (remember && safeLocal.get(USERNAME)) || '' }
}

export function rememberAccount(username: string | null) {
  if (username === null) {
    safeLocal.remove(FLAG)
    safeLocal.remove(USERNAME)
  } else {
    safeLocal.set(FLAG, '1')
    safeLocal.set(USERNAME, username)
  }
}
