import { useEffect, useState } from 'react'
import { useLocale } from '#/core/locale'
import { safeLocal } from '#/core/safeStorage'
import { getAiToolCategories } from '#/data/ai-tools/aiToolApi'
import { activeOnly } from '#/data/ai-tools/toolReaders'
import type { AiToolCategory } from '#/data/ai-tools/toolTypes'

interface Categories {
  list: AiToolCategory[]
  loading: boolean
  /** The server's words; "" when it had none. Null while nothing has failed. */
  error: string | null
}

const cacheKey = (locale: string) => `creation-tools-categories-cache:${locale}`

/** The tabs of the tool list. Those of the last visit stand at once, until the answer comes. */
export function useToolCategories() {
  const locale = useLocale()
  const [state, setState] = useState<Categories & { locale: string }>({
    locale: '',
    list: [],
    loading: true,
    error: null,
  })
  if (state.locale !== locale) {
    setState({
      locale,
      list: activeOnly(safeLocal.getJson(cacheKey(locale)) as AiToolCategory[] | null),
      loading: true,
      error: null,
    })
  }

  const [attempt, setAttempt] = useState(0)
  useEffect(() => {
    const leaving = new AbortController()
    const { signal } = leaving
    void getAiToolCategories(false, 20, { signal }).then(({ success, data, error }) => {
      if (signal.aborted) return
      if (success && Array.isArray(data)) {
        const list = activeOnly(data)
        safeLocal.setJson(cacheKey(locale), list)
        setState({ locale, list, loading: false, error: null })
      } else {
        setState({ locale, list: [], loading: false, error: error?.message ?? '' })
      }
    })
    return () => leaving.abort()
  }, [locale, attempt])

  return {
    ...state,
    retry() {
      setState((now) => ({ ...now, loading: true, error: null }))
      setAttempt((count) => count + 1)
    },
  }
}
