import { useEffect } from 'react'
import { isInDoubt } from '#/core/http/apiResponse'
import type { useAnswer } from './useAnswer'
import { waitAfter } from './untilDone'

type Answer = Pick<ReturnType<typeof useAnswer>, 'error' | 'failures' | 'loading' | 'reload'>

/**
 * `useAskedAgain(useAnswer(…))` for what has no "Retry" of its own: when its answer is lost, it is
 * asked for again, later each time. `failures` tells how often that has happened. The screen shows it
 * as missing meanwhile: `loading` is over with the first answer or failure.
 */
export function useAskedAgain<A extends Answer>(answer: A): A {
  const { error, failures, reload } = answer
  const isLost = error !== null && isInDoubt({ success: false, error })
  useEffect(() => {
    if (!isLost) return
    const timer = setTimeout(reload, waitAfter(failures))
    return () => clearTimeout(timer)
  }, [isLost, failures, reload])
  return { ...answer, loading: answer.loading && !failures }
}
