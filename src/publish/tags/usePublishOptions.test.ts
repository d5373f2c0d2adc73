import { renderHook, waitFor } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, json, refusal } from '#/test/answer'
import { usePublishOptions } from './usePublishOptions'

test('a post still waits while a lost list is asked for again', async () => {
  let asked = 0
  answer({
    'GET /tags/hot': [],
    'GET /competitions': () => (asked++ ? new Promise(() => {}) : json(refusal(503, 'Busy'), 503)),
  })
  const { result } = renderHook(() => usePublishOptions('en', '7', false))
  await waitFor(() => expect(asked).toBe(2), { timeout: 3000 })
  expect(result.current.areCompetitionsSettled).toBe(false)
})
