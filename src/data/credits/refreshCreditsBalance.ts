import { shareWhileRunning } from '#/core/requests/shareWhileRunning'
import { currentUserId, sameUser } from '#/core/session/currentUser'
import { useUserStore } from '#/core/session/useUserStore'
import { getCreditsBalance } from '#/data/users/getCreditsBalance'
import { parseCoins } from './parseCoins'

const THROTTLE_MS = 15_000
let lastSuccess = 0
let asked = 0
let answered = 0

/** An answer is as old as its question, also for callers that join later. */
const askForCoins = async (userId: string) => {
  const order = ++asked
  return { order, answer: await getCreditsBalance(userId) }
}

/** For those who need it no newer than that: on every page the frame and the header ask together. */
export const shareCreditsBalance = shareWhileRunning(askForCoins)

/**
 * Reads the signed-in user's coins into the session, at most every 15 s unless forced. Gives
 * the balance as the backend writes it, or null for a guest, and never throws.
 */
export async function refreshCreditsBalanceFromApi(force = false): Promise<string | null> {
  // A clock that was put back makes the last reading one of the future.
  const age = Math.abs(Date.now() - lastSuccess)
  if (force) await readCreditsBalance()
  else if (age >= THROTTLE_MS) await readCreditsBalance(shareCreditsBalance)
  return useUserStore.getState().creditsBalance
}

/** Reads them now; false when that has failed, and what is known may be old. */
export async function readCreditsBalance(read = askForCoins): Promise<boolean> {
  const isSameUser = sameUser()
  const userId = currentUserId()
  if (!userId) return false

  const { order, answer } = await read(userId)
  if (!answer.success || !isSameUser()) return false
  // The coins from before a payment must not replace those from after it.
  if (order < answered) return true
  answered = order

  const balance = answer.data
  const session = useUserStore.getState()
  session.setCreditsBalance(balance)
  if (balance !== null) {
    const amount = parseCoins(balance)
    const credits = Number.isFinite(amount) ? amount : balance
    session.updateUser({ points: credits, credits })
  }
  lastSuccess = Date.now()
  return true
}
