import { useRef, useState } from 'react'
import { useSearchParams } from 'react-router'
import { useLocale } from '#/core/language/locale'
import { normalizeIdText } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import { toolListText } from '#/data/ai-tools/toolReaders'
import { ScreenState } from '#/ui/states/ScreenState'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'
import { CategoryTools, getToolsPage } from './CategoryTools'
import { useToolCategories } from './useToolCategories'
import styles from './ToolsByCategory.module.css'

/** All tools by category. The address says which one is open. */
export function ToolsByCategory() {
  const locale = useLocale()
  const t = useTexts('community.dynamic')
  const scroller = useRef<HTMLDivElement>(null)
  const { list, loading, error, retry } = useToolCategories()

  const [query, setQuery] = useSearchParams()
  const wantedId = query.get('categoryId') ?? ''

  const [early] = useState(() =>
    wantedId && !list.length ? { id: wantedId, answer: getToolsPage(wantedId) } : null,
  )

  const tabs = list.map(({ id, displayName }) => ({
    id: normalizeIdText(id),
    label: toolListText(displayName, locale),
  }))
  const [openId, setOpenId] = useState('')
  const tabOf = (wanted: string) => tabs.find(({ id }) => id === wanted)
  // The backend may have put another one first since the last visit: the open one stays.
  const active = tabOf(wantedId) ?? tabOf(openId) ?? tabs[0]
  if (active && active.id !== openId) setOpenId(active.id)
  const choose = (id: string) =>
    setQuery(
      (now) => {
        now.set('categoryId', id)
        return now
      },
      { replace: true, preventScrollReset: true },
    )

  return (
    <div ref={scroller} className={`${styles.scroll} overflow-y-auto`}>
      {active ? (
        <SlidingTabBar
          tabs={tabs}
          activeKey={active.id}
          onChange={choose}
          sticky
          keepAlive
          enableMouseDragScroll
          resetScrollToStartOnChange
          renderContent={(id) => (
            <CategoryTools
              categoryId={id}
              early={early?.id === id ? early.answer : undefined}
              scroller={scroller}
            />
          )}
        />
      ) : loading ? (
        <ScreenState is="loading" />
      ) : error ? (
        <ScreenState is="error" text={error.message || t('loadFailed')} onRetry={retry} />
      ) : (
        <ScreenState is="empty" text={t('empty')} />
      )}
    </div>
  )
}
