import { Outlet, useLocation, useParams } from 'react-router'
import { isValidLocale } from '#/core/language/locale'
import { LocaleAppFrame } from './LocaleAppFrame'
import { NotFoundPage } from './NotFoundPage'

/** Everything below a locale. An unknown one leads nowhere, but alone it leads home. */
export function LocaleLayout() {
  const { locale } = useParams()
  const { pathname } = useLocation()
  if (isValidLocale(locale)) {
    return (
      <LocaleAppFrame>
        <Outlet />
      </LocaleAppFrame>
    )
  }
  return pathname.split('/').filter(Boolean).length === 1 ? <Outlet /> : <NotFoundPage />
}
