import type { CallOptions } from '#/core/http/http'
import { useAnswer } from '#/core/requests/useAnswer'
import { getBackgroundImageByKey } from '#/data/homepage/homepageApi'

/** The banner that the backend sets for a place; undefined until it has answered, null for none. */
export function useBackgroundImage(key: string, priority?: CallOptions['priority']) {
  const { data, loading } = useAnswer(
    (signal) => getBackgroundImageByKey(key, { signal, priority }),
    key,
  )
  return loading ? undefined : data
}
