/*
 * Hashes passwords with scrypt and a random salt, kept together as `salt:hash` in hex, so that a
 * later check can repeat the hash.
 */
import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto'

/** Cheap on purpose: these records live in memory for one run. */
const hash = (password: string, salt: string) => scryptSync(password, salt, 32, { N: 1024 })

export function hashPassword(password: string) {
  const salt = randomBytes(8).toString('hex')
  return `${salt}:${hash(password, salt).toString('hex')}`
}

export function isPassword(password: string, stored: string) {
  const [salt = '', expected = ''] = stored.split(':')
  // The empty case is ruled out first, because `timingSafeEqual` throws when the lengths differ.
  return expected !== '' && timingSafeEqual(hash(password, salt), Buffer.from(expected, 'hex'))
}

export function passwordFault(password: string) {
  if (password.length < 8) return 'Password must be at least 8 characters'
  if (!/[a-z]/i.test(password) || !/\d/.test(password))
    return 'Password must include both letters and numbers'
  return null
}
