import { useEffect } from 'react'
import { useNavigate, useParams, useSearchParams } from 'react-router'
import { defaultLocale, isValidLocale, localePath } from '#/core/language/locale'

/** /{locale} leads to the creation home of that locale. */
export function LocaleIndexPage() {
  const navigate = useNavigate()
  const { locale } = useParams()
  const [query] = useSearchParams()
  useEffect(() => {
    const home = localePath(isValidLocale(locale) ? locale : defaultLocale, '/creation')
    const text = query.toString()
    void navigate(text ? `${home}?${text}` : home, { replace: true })
  }, [navigate, locale, query])
  return null
}
