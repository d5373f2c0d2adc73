import type { RefObject } from 'react'
import type { PagedList } from '#/core/usePagedList'
import { useTexts } from '#/core/texts'
import { KvButton } from '#/ui/controls/KvButton'
import { KvMoreStatus } from './KvMoreStatus'
import { useInfiniteScroll } from './useInfiniteScroll'
import styles from './ListEnd.module.css'

export interface ListEndProps {
  list: Pick<PagedList<unknown>, 'items' | 'loading' | 'error' | 'hasMore' | 'loadMore' | 'reload'>
  locale?: string
  loadMoreText?: string
  noMoreText?: string
  /** Where the list scrolls in a panel of its own. */
  rootRef?: RefObject<Element | null>
  rootMargin?: string
}

/** Stands under a paged list: asks for the next page in time and says how things are. */
export function ListEnd({ list, locale, rootRef, rootMargin, ...texts }: ListEndProps) {
  const t = useTexts('creation.common', locale)
  const { items, loading, error, hasMore, loadMore } = list
  const { lastElementRef } = useInfiniteScroll(loadMore, {
    enabled: !error && items.length > 0,
    hasMore,
    isLoading: loading,
    rootRef,
    rootMargin,
  })
  return (
    <>
      <div ref={lastElementRef} className={styles.sentinel} />
      {error ? (
        <div className={styles.error} role="alert">
          {error.message}
          <KvButton onClick={() => void loadMore()}>{t('retry')}</KvButton>
        </div>
      ) : (
        <KvMoreStatus locale={locale} loading={loading} hasMore={hasMore} {...texts} />
      )}
    </>
  )
}
