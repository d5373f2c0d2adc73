import { useEffect } from 'react'
import { corePlayList, templateList, useHomeList } from './useHomeList'

const nextFrame = () => new Promise((done) => requestAnimationFrame(done))

/** The two lists of the creation home, and the way to load them anew. */
export function useHomeLists(locale: string) {
  const corePlays = useHomeList(corePlayList)
  const templates = useHomeList(templateList)
  const { load: loadPlays } = corePlays
  const { load: loadTemplates } = templates

  useEffect(() => {
    const leaving = new AbortController()
    const { signal } = leaving
    void loadTemplates({ signal }).then(async () => {
      if (signal.aborted) return
      await nextFrame()
      await loadPlays({ signal })
    })
    return () => leaving.abort()
  }, [locale, loadPlays, loadTemplates])

  return {
    corePlays,
    templates,
    // Not called off with the page: who comes back finds what is new.
    refresh: () => Promise.all([loadPlays({ force: true }), loadTemplates({ force: true })]),
  }
}
