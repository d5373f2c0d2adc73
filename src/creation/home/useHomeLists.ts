import { useEffect } from 'react'
import { untilDone } from '#/core/requests/untilDone'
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
    const load = async () => {
      const hasTemplates = await loadTemplates({ signal })
      await nextFrame()
      return signal.aborted || ((await loadPlays({ signal })) && hasTemplates)
    }
    void untilDone(load, () => !signal.aborted)
    return () => leaving.abort()
  }, [locale, loadPlays, loadTemplates])

  return {
    corePlays,
    templates,
    // Not called off with the page: who comes back finds what is new.
    refresh: () => Promise.all([loadPlays({ force: true }), loadTemplates({ force: true })]),
  }
}
