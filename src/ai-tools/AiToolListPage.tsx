/*
 * Shows the tools by category under a translated header. The list is rendered in the browser only;
 * until then a loading screen fills its place, while the header is there from the start.
 */
import { useTexts } from '#/core/language/texts'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { ScreenState } from '#/ui/states/ScreenState'
import { ToolsByCategory } from './tool-list/ToolsByCategory'
import styles from './AiToolListPage.module.css'

export default function AiToolListPage() {
  const t = useTexts('creation')
  return (
    <div className={styles.page}>
      <MobilePageHeader title={t('title')} showHistoryButton />
      <BrowserOnly fallback={<ScreenState is="loading" />}>
        <ToolsByCategory />
      </BrowserOnly>
    </div>
  )
}
