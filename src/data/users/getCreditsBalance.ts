import { api } from '#/core/addresses/apiPath'
import type { ApiResponse } from '#/core/http/apiResponse'
import { get } from '#/core/http/http'
import { isRecord } from '#/core/isRecord'

const BALANCE_KEYS = [
  'availableBalance',
  'currentBalance',
  'balance',
  'creditsBalance',
  'credits',
  'points',
  'amount',
]

/** The coin balance as text, wherever the answer holds it. */
export function pickDisplayCreditsBalance(value: unknown): string | null {
  if (!isRecord(value)) return null
  for (const key of BALANCE_KEYS) {
    const found = value[key]
    if (typeof found === 'number' && Number.isFinite(found)) return String(found)
    if (typeof found === 'string' && found.trim()) return found.trim()
  }
  return pickDisplayCreditsBalance(value.points) ?? pickDisplayCreditsBalance(value.data)
}

/** Apart from the other calls on people: every page asks it first, and most ask nothing else. */
export async function getCreditsBalance(
  userId: string | number,
): Promise<ApiResponse<string | null>> {
  const answer = await get(api`/users/${userId}/credits/balance`)
  return { ...answer, data: answer.success ? pickDisplayCreditsBalance(answer.data) : null }
}
