import { useEffect, useState } from 'react'
import { useSearchParams } from 'react-router'
import { useLocale } from '#/core/language/locale'
import { idOf } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import type { AiGeneration } from '#/data/generations/generationTypes'
import { useSignInPrompt } from '#/core/session/useSignInPrompt'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { useInBrowser } from '#/ui/BrowserOnly'
import { PagedItems } from '#/ui/lists/PagedItems'
import { ScreenState } from '#/ui/states/ScreenState'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { GenerationTaskCard } from './GenerationTaskCard'
import { useSeenTasksKept } from './useSeenTasksKept'
import { useTaskActions } from './useTaskActions'
import { useTaskLists } from './useTaskLists'
import styles from './CreationTasksPage.module.css'

const GenerationPreviewOverlay = lazyLayer(() => import('./GenerationPreviewOverlay'))

type Tab = 'processing' | 'records'

/** The tab that the address names; an address without one gets it. */
function useTab() {
  const [query, setQuery] = useSearchParams()
  const inBrowser = useInBrowser()
  const tab: Tab = inBrowser && query.get('tab') === 'records' ? 'records' : 'processing'
  const choose = (chosen: string) =>
    setQuery(
      (current) => {
        current.set('tab', chosen === 'records' ? chosen : 'processing')
        return current
      },
      { replace: true, preventScrollReset: true },
    )
  const isMissing = !query.has('tab')
  useEffect(() => {
    if (isMissing) choose('processing')
  })
  return [tab, choose] as const
}

const STEP = 30

/** The part of a list that is drawn: a full one has 999 jobs, of which a phone shows three. */
function useDrawnPart(list: ReturnType<typeof useTaskLists>['lists']['processing']) {
  const [limit, setLimit] = useState(STEP)
  if (list.items.length <= limit) return list
  return {
    ...list,
    items: list.items.slice(0, limit),
    hasMore: true,
    loadMore: async () => setLimit(limit + STEP),
  }
}

/** What a person has had generated: under way in one tab, done in the other. */
export default function CreationTasksPage() {
  const locale = useLocale()
  const t = useTexts('creation.tasks')
  const common = useTexts('components.common')
  const personal = useTexts('personal')
  const [tab, choose] = useTab()
  const { isGuest, lists, hasNews, seeNews, change } = useTaskLists()
  const { remove, retry, publish, isBusy, isPublishing } = useTaskActions(change)
  const [viewed, view] = useState<AiGeneration | null>(null)
  useSignInPrompt()

  const { attach, showTop } = useSeenTasksKept(tab)
  const processing = useDrawnPart(lists.processing)
  const content = (id: string) => {
    if (isGuest) return <ScreenState is="signed-out" text={common('empty')} />
    const list = id === 'records' ? lists.records : processing
    return (
      <PagedItems list={list} locale={locale} loadMoreText={common('loading')}>
        <div className={styles.cards}>
          {list.items.map((task) => (
            <GenerationTaskCard
              key={idOf(task)}
              item={task}
              locale={locale}
              mediaType="image"
              actionLoading={isBusy(task)}
              galleryLoading={isPublishing(task)}
              onDeleteOrCancel={remove}
              onRetry={retry}
              onView={view}
              onPublishToGalleryChange={publish}
            />
          ))}
        </div>
      </PagedItems>
    )
  }

  const records = `${t('records')} (${lists.records.total})`

  return (
    <div className={styles.page}>
      <MobilePageHeader locale={locale} title={personal('tasks')} />
      {/* The tab's mark, for those who listen. */}
      <p role="status" className="visually-hidden">
        {hasNews && records}
      </p>
      <SlidingTabBar
        tabs={[
          { id: 'processing', label: `${t('processing')} (${lists.processing.total})` },
          { id: 'records', label: records, showBadge: hasNews },
        ]}
        activeKey={tab}
        onChange={(chosen) => {
          if (chosen === 'records' && hasNews) {
            seeNews()
            showTop(chosen)
          }
          choose(chosen)
        }}
        retainLocation
        keepAlive
        navClassName={styles.tabs}
        contentWrapperClassName={styles.content}
        contentWrapperRef={attach}
        renderContent={content}
      />
      <WhenFirst wanted={Boolean(viewed)} onClose={() => view(null)}>
        {viewed && (
          <GenerationPreviewOverlay
            open
            taskId={idOf(viewed)}
            seedData={viewed}
            locale={locale}
            onClose={() => view(null)}
          />
        )}
      </WhenFirst>
    </div>
  )
}
