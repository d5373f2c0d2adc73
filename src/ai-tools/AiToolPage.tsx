import { useState } from 'react'
import { useLocation, useNavigationType } from 'react-router'
import { useTexts } from '#/core/language/texts'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { ScreenState } from '#/ui/states/ScreenState'
import { AiToolPageContent } from './tool/AiToolPageContent'
import styles from './tool/AiToolPageContent.module.css'

/**
 * Counts the entries of the history that were shown. A tab of the same tool, which replaces the
 * address, is none.
 */
function useVisit() {
  const { key } = useLocation()
  const isTab = useNavigationType() === 'REPLACE'
  const [visit, setVisit] = useState({ key, count: 0 })
  if (visit.key !== key) setVisit({ key, count: visit.count + (isTab ? 0 : 1) })
  return visit.count
}

/** One tool, which the query names. */
export default function AiToolPage() {
  const t = useTexts('creation.aiTool')
  const visit = useVisit()
  const waiting = (
    <div className={styles.page}>
      <MobilePageHeader title={t('titleFallback')} />
      <ScreenState is="loading" />
    </div>
  )
  return (
    <BrowserOnly fallback={waiting}>
      {/* "Try This" of a post over the page opens a new one, and a step back the old. */}
      <AiToolPageContent key={visit} />
    </BrowserOnly>
  )
}
