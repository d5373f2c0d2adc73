import { renderHook, waitFor } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer } from '#/test/answer'
import { useVerificationAward } from './useVerificationAward'

test.each([
  [500, '500'],
  [{}, ''],
])('an award of %j reads "%s"', async (value, amount) => {
  const asked = answer({ 'GET /settings/public/verification_award': { value } })
  const { result } = renderHook(() => useVerificationAward(true))
  await waitFor(() => expect(asked).toHaveBeenCalled())
  await waitFor(() => expect(result.current.amount).toBe(amount))
})
