/*
 * Mounts two overlays whose open flags live in the UI store, so code elsewhere opens them by
 * setting a flag, without a reference to either. Each gets its flag and a close handler built on
 * the same store, and the code of both comes by dynamic import.
 */
import { useLocale } from '#/core/language/locale'
import { useUIStore } from '#/core/useUIStore'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { useClosedByStep } from '#/ui/layers/useClosedByStep'
import { WhenFirst } from '#/ui/layers/WhenFirst'

const LoginPromptDrawer = lazyLayer(() => import('#/auth/LoginPromptDrawer'))
const ContactOfficialModal = lazyLayer(
  () => import('../notifications/contact/ContactOfficialModal'),
)

/** What a page of any area can ask for: the way to an account, and to the people behind the product. */
export function OpenedFromPages() {
  const locale = useLocale()
  const isPromptOpen = useUIStore((ui) => ui.isLoginPromptDrawerOpen)
  const hidePrompt = useUIStore((ui) => ui.hideLoginPromptDrawer)
  const isContactOpen = useUIStore((ui) => ui.isContactOfficialOpen)
  const setContactOpen = useUIStore((ui) => ui.setContactOfficialOpen)
  const hideContact = () => setContactOpen(false)
  // Only the login prompt is handed to this hook; the contact modal has no such call here.
  useClosedByStep(isPromptOpen, hidePrompt)
  return (
    <>
      <WhenFirst wanted={isPromptOpen} onClose={hidePrompt}>
        <LoginPromptDrawer show={isPromptOpen} onClose={hidePrompt} />
      </WhenFirst>
      <WhenFirst wanted={isContactOpen} onClose={hideContact}>
        <ContactOfficialModal visible={isContactOpen} onClose={hideContact} locale={locale} />
      </WhenFirst>
    </>
  )
}
