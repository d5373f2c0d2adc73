import { useMemo } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import { useAnswer } from '#/core/requests/useAnswer'
import { useAskedAgain } from '#/core/requests/useAskedAgain'

type Setting = { value?: unknown }

/** By the function that asks. A form that people step back to has its height at once, and they their place. */
const known = new Map<() => Promise<ApiResponse<Setting>>, Setting | null>()

/** A list from the public settings; undefined while it loads, empty as long as it can't be had. */
export function useSettingList<T>(
  ask: () => Promise<ApiResponse<Setting>>,
  parse: (value: unknown) => T[],
): T[] | undefined {
  const { data, loading } = useAskedAgain(
    useAnswer(
      async () => {
        const answer = await ask()
        if (answer.success) known.set(ask, answer.data)
        return answer
      },
      'once',
      () => known.get(ask),
    ),
  )
  const isUnknown = loading && !data
  return useMemo(() => (isUnknown ? undefined : parse(data?.value)), [data, isUnknown, parse])
}
