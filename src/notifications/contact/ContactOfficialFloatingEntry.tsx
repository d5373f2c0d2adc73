import { useLocation } from 'react-router'
import { lazyExtra } from '#/core/lazyExtra'
import { useLocale } from '#/core/language/locale'
import { useUIStore } from '#/core/useUIStore'
import { withoutLocale } from '#/navigation/paths/appPaths'
import { BrowserOnly } from '#/ui/BrowserOnly'

const ContactOfficialFloatingButton = lazyExtra(() => import('./ContactOfficialFloatingButton'))

/** On phones, two of the main screens have a way to the people behind the product. */
export function ContactOfficialFloatingEntry() {
  const path = withoutLocale(useLocation().pathname, useLocale())
  const isDesktop = useUIStore((ui) => ui.isDesktop)
  const isShown = !isDesktop && ['/creation', '/personal'].includes(path)
  return <BrowserOnly>{isShown && <ContactOfficialFloatingButton />}</BrowserOnly>
}
