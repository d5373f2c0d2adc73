import { useSearchParams } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useStepBack } from '#/navigation/history/useStepBack'
import { BrowserOnly } from '#/ui/BrowserOnly'
import GenerationPreviewOverlay from './GenerationPreviewOverlay'

/** The results of one generation, for links that lead straight to them. */
export default function CreationTaskPreviewPage() {
  const locale = useLocale()
  const [query] = useSearchParams()
  const close = useStepBack(localePath(locale, '/creation/tasks'))
  return (
    <BrowserOnly>
      <GenerationPreviewOverlay
        open
        taskId={query.get('id')?.trim() ?? ''}
        locale={locale}
        onClose={close}
      />
    </BrowserOnly>
  )
}
