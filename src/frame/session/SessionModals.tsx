import { useLocale } from '#/core/language/locale'
import { useUIStore } from '#/core/useUIStore'
import { useClosedByStep } from '#/ui/layers/useClosedByStep'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { lazyLayer } from '#/ui/layers/lazyLayer'

const AuthModal = lazyLayer(() => import('#/auth/AuthModal'))
const AuthRecoveryModal = lazyLayer(() => import('./AuthRecoveryModal'))

/** Signing in over any page, and the wait while a refused session is tried again. */
export function SessionModals() {
  const ui = useUIStore()
  const locale = useLocale()
  useClosedByStep(ui.isLoginModalOpen, ui.hideLoginModal)
  return (
    <>
      <WhenFirst wanted={ui.isLoginModalOpen} onClose={ui.hideLoginModal}>
        <AuthModal visible={ui.isLoginModalOpen} onClose={ui.hideLoginModal} locale={locale} />
      </WhenFirst>
      <WhenFirst wanted={ui.isAuthRecoveryModalOpen}>
        <AuthRecoveryModal />
      </WhenFirst>
    </>
  )
}
