import { useEffect, useState } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'

/** A list from the public settings, read once; undefined while it loads, empty when it can't be had. */
export function useSettingList<T>(
  ask: () => Promise<ApiResponse<{ value?: unknown }>>,
  parse: (value: unknown) => T[],
): T[] | undefined {
  const [list, setList] = useState<T[]>()
  useEffect(() => {
    let wanted = true
    void ask().then(({ success, data }) => {
      if (wanted) setList(success ? parse(data?.value) : [])
    })
    return () => {
      wanted = false
    }
  }, [ask, parse])
  return list
}
