import { useCallback, useEffect, useEffectEvent, useState } from 'react'
import { errorOf, failureOf, type ApiError, type ApiResponse } from '#/core/http/apiResponse'
import { useRenewal } from '#/core/session/useRenewal'

interface Answer<T> {
  key: string | null
  data: T | null
  loading: boolean
  error: ApiError | null
  /** How often it has failed since it was last there. */
  failures: number
}

/**
 * One record of the backend. It is asked for anew whenever `key` changes, and waits while the key is
 * null because the session or the address is not known yet. An answer for an earlier key is dropped.
 * `known` gives what to show until the answer has come, such as a stored copy, or the record of the
 * key before, which it is handed; it is read once per key. What has failed is asked for again once
 * somebody has signed in.
 */
export function useAnswer<T>(
  call: (signal: AbortSignal) => Promise<ApiResponse<T>>,
  key: string | null,
  known?: (before: T | null) => T | null | undefined,
) {
  const start = (before: T | null): Answer<T> => ({
    key,
    data: key === null ? null : (known?.(before) ?? null),
    loading: true,
    error: null,
    failures: 0,
  })
  const [stored, setStored] = useState(() => start(null))
  let answer = stored
  if (stored.key !== key) {
    answer = start(stored.data)
    setStored(answer)
  }

  const [attempt, setAttempt] = useState(0)
  const ask = useEffectEvent(call)
  useEffect(() => {
    if (key === null) return
    const asking = new AbortController()
    const { signal } = asking
    const load = async () => {
      const given: ApiResponse<T> = await ask(signal).catch(failureOf)
      if (signal.aborted) return
      setStored(({ data, failures }) => ({
        key,
        // What is shown stays when asking again has failed; the caller sees that it has.
        data: given.success ? given.data : data,
        loading: false,
        error: given.success ? null : errorOf(given),
        failures: given.success ? 0 : failures + 1,
      }))
    }
    void load()
    return () => asking.abort()
  }, [key, attempt])

  /** Asks again; what is shown stays meanwhile. */
  const reload = useCallback(() => {
    setStored((now) => ({ ...now, loading: true, error: null }))
    setAttempt((count) => count + 1)
  }, [])
  /** Changes what is shown, such as a like that the server has yet to confirm. */
  const setData = useCallback(
    (change: (data: T) => T) =>
      setStored((now) => (now.data === null ? now : { ...now, data: change(now.data) })),
    [],
  )

  const { data, loading, error, failures } = answer
  useRenewal(() => error && reload())
  return { data, loading, error, failures, reload, setData }
}
