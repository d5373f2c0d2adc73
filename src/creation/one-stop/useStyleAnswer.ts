import { useRef } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import { useTexts } from '#/core/language/texts'
import { useAnswer } from '#/core/requests/useAnswer'
import { useAskedAgain } from '#/core/requests/useAskedAgain'
import { showFailure } from '#/ui/feedback'

/** Asked for until it is there, while people are told of a failure only once. */
export function useStyleAnswer<T>(
  call: (signal: AbortSignal) => Promise<ApiResponse<T>>,
  key: string,
  known?: (before: T | null) => T | null,
) {
  const t = useTexts('community.dynamic')
  const isTold = useRef(false)
  const ask = async (signal: AbortSignal) => {
    const answer = await call(signal)
    if (signal.aborted) return answer
    if (!isTold.current) showFailure(answer, t('loadFailed'))
    isTold.current = !answer.success
    return answer
  }
  return useAskedAgain(useAnswer(ask, key, known))
}
