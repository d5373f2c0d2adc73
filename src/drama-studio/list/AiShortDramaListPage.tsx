import { Film } from 'lucide-react'
import { useCallback, useRef } from 'react'
import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { AppNavLink } from '#/navigation/AppNavLink'
import { PagedItems } from '#/ui/lists/PagedItems'
import { PullToRefresh } from '#/ui/lists/PullToRefresh'
import { ScreenState } from '#/ui/states/ScreenState'
import { ShortDramaListCard } from './ShortDramaListCard'
import type { ShortDramaListItem } from './shortDramaListItem'
import { useShortDramas } from './useShortDramas'
import styles from './AiShortDramaListPage.module.css'

/** The short dramas that somebody has made, and those that they are still making. */
export default function AiShortDramaListPage() {
  const locale = useLocale()
  const t = useTexts('creation.aiShortDrama')
  const common = useTexts('creation.common')
  const navigate = useNavigate()
  const isDesktop = useUIStore((ui) => ui.isDesktop)
  const scroller = useRef<HTMLDivElement>(null)
  const { list, remove, needsAccount } = useShortDramas()

  const editor = localePath(locale, '/creation/ai-short-drama/create')
  const open = useCallback(
    ({ id }: ShortDramaListItem) =>
      void navigate(`${editor}?${new URLSearchParams({ id }).toString()}`),
    [navigate, editor],
  )
  const content = () => {
    if (needsAccount) return <ScreenState is="signed-out" text={list.error?.message} />
    if (!list.items.length && !list.loading && !list.error) {
      return (
        <div className={styles.empty}>
          <span>
            <Film size={32} strokeWidth={1.5} aria-hidden />
          </span>
          <h2>{t('listEmpty')}</h2>
          <p>{t('listEmptyDesc')}</p>
        </div>
      )
    }
    return (
      <PagedItems
        list={list}
        locale={locale}
        loadMoreText={common('loading')}
        failedText={t('listLoadFailed')}
        rootRef={scroller}
        rootMargin="300px 0px"
      >
        <div className={styles.cards}>
          {list.items.map((item) => (
            <ShortDramaListCard key={item.id} item={item} onOpen={open} onDelete={remove} />
          ))}
        </div>
      </PagedItems>
    )
  }

  return (
    <div className={styles.page}>
      <MobilePageHeader locale={locale} title={t('listTitle')} />
      <div ref={scroller} className={`${styles.scroller} overflow-y-auto`} aria-busy={list.loading}>
        <PullToRefresh container={scroller} enabled={!isDesktop} onRefresh={list.refresh} />
        {content()}
      </div>
      <div className={styles.foot}>
        {/* The link fetches the editor's code, for the cards as well. */}
        <AppNavLink role="button" className={styles.create} href={editor}>
          {t('listCreateDrama')}
        </AppNavLink>
      </div>
    </div>
  )
}
