import { useMemo } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import { useAnswer } from '#/core/requests/useAnswer'

/** A list from the public settings, read once; undefined while it loads, empty when it can't be had. */
export function useSettingList<T>(
  ask: () => Promise<ApiResponse<{ value?: unknown }>>,
  parse: (value: unknown) => T[],
): T[] | undefined {
  const { data, loading } = useAnswer(ask, 'once')
  return useMemo(() => (loading ? undefined : parse(data?.value)), [data, loading, parse])
}
