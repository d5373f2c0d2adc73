import { useState } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import { useAnswer } from '#/core/requests/useAnswer'

/**
 * `useAnswer` for a pane that may have been left with the record: it then asks only under another key,
 * or when it is told to `reload`.
 */
export function useKeptAnswer<T>(
  call: (signal: AbortSignal) => Promise<ApiResponse<T>>,
  key: string | null,
  kept: T | null | undefined,
) {
  const [firstKey] = useState(key)
  const [isOutdated, setIsOutdated] = useState(false)
  const known = key === firstKey ? kept : null
  const isKept = known != null && !isOutdated
  const answer = useAnswer(call, isKept ? null : key, () => known)
  return isKept
    ? { ...answer, data: known, loading: false, reload: () => setIsOutdated(true) }
    : answer
}
