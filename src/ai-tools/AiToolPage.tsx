import { useTexts } from '#/core/language/texts'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { ScreenState } from '#/ui/states/ScreenState'
import { AiToolPageContent } from './tool/AiToolPageContent'
import styles from './tool/AiToolPageContent.module.css'

/** One tool, which the query names. */
export default function AiToolPage() {
  const t = useTexts('creation.aiTool')
  const waiting = (
    <div className={styles.page}>
      <MobilePageHeader title={t('titleFallback')} />
      <ScreenState is="loading" />
    </div>
  )
  return (
    <BrowserOnly fallback={waiting}>
      <AiToolPageContent />
    </BrowserOnly>
  )
}
