import { useState } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import { useAnswer } from '#/core/requests/useAnswer'

/** `useAnswer` for a pane that may have been left with the record: it then asks only under another key. */
export function useKeptAnswer<T>(
  call: (signal: AbortSignal) => Promise<ApiResponse<T>>,
  key: string | null,
  kept: T | null | undefined,
) {
  const [firstKey] = useState(key)
  const isKept = kept != null && key === firstKey
  const answer = useAnswer(call, isKept ? null : key)
  return isKept ? { ...answer, data: kept, loading: false } : answer
}
