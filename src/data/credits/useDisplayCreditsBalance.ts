import { useUserStore, type SessionState } from '#/core/session/useUserStore'
import { pickDisplayCreditsBalance } from '#/data/users/getCreditsBalance'
import { parseCoins } from './parseCoins'

function displayedBalance({ creditsBalance, user }: SessionState): number {
  const { credits, points, score } = user ?? {}
  const known = pickDisplayCreditsBalance({ creditsBalance, credits, points })
  // Accounts of long ago have nothing but a score.
  const coins = parseCoins(known ?? creditsBalance ?? points ?? score ?? credits)
  return Number.isFinite(coins) ? coins : 0
}

/** The coins of the signed-in user as a number, to show and to compare with a price. */
export const useDisplayCreditsBalance = () => useUserStore(displayedBalance)

/** The same outside of what is drawn. */
export const displayedCoins = () => displayedBalance(useUserStore.getState())
