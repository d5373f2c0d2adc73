import { useEffect } from 'react'
import { useNavigate } from 'react-router'
import { localePath, resolveLocaleForFirstVisit } from '#/core/language/locale'

/** "/" leads to the creation home in the visitor's language, with the query as it stands. */
export function RootIndexPage() {
  const navigate = useNavigate()
  useEffect(() => {
    const home = localePath(resolveLocaleForFirstVisit(), '/creation')
    void navigate(home + window.location.search, { replace: true })
  }, [navigate])
  return null
}
