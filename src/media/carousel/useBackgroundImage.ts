import { useEffect, useState } from 'react'
import type { CallOptions } from '#/core/http/http'
import { getBackgroundImageByKey, type BackgroundImage } from '#/data/homepage/homepageApi'

/** The banner that the backend sets for a place; undefined until it has answered, null for none. */
export function useBackgroundImage(key: string, priority?: CallOptions['priority']) {
  const [banner, setBanner] = useState<BackgroundImage | null>()
  useEffect(() => {
    const leaving = new AbortController()
    const { signal } = leaving
    void getBackgroundImageByKey(key, { signal, priority }).then(({ success, data }) => {
      if (!signal.aborted) setBanner(success ? data : null)
    })
    return () => leaving.abort()
  }, [key, priority])
  return banner
}
