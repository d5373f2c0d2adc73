import type { RefObject } from 'react'
import type { PagedList } from '#/core/requests/usePagedList'
import { useTexts } from '#/core/language/texts'
import { KvButton } from '#/ui/controls/KvButton'
import { KvMoreStatus } from './KvMoreStatus'
import { useInfiniteScroll } from './useInfiniteScroll'
import type { KeptList } from './useKeptList'
import styles from './ListEnd.module.css'

/** What a list says of itself has words of its own; `null` says nothing. */
export interface ListEndProps {
  list: Pick<
    PagedList<unknown>,
    'items' | 'loading' | 'error' | 'hasMore' | 'loadMore' | 'reload'
  > &
    Partial<Pick<KeptList<unknown>, 'end'>>
  locale?: string
  loadMoreText?: string | null
  noMoreText?: string | null
  /** For a failure without a message. */
  failedText?: string | null
  /** The words of a button that asks for the next page, where scrolling does not. */
  moreButton?: string
  /** Where the list scrolls in a panel of its own. */
  rootRef?: RefObject<Element | null>
  rootMargin?: string
}

/** Stands under a paged list: asks for the next page in time and says how things are. */
export function ListEnd({ list, locale, rootRef, rootMargin, moreButton, ...texts }: ListEndProps) {
  const t = useTexts('creation.common', locale)
  const common = useTexts('components.common', locale)
  const { loading, error, hasMore, loadMore } = list
  const { lastElementRef } = useInfiniteScroll(loadMore, {
    enabled: !error && !moreButton,
    hasMore,
    isLoading: loading,
    rootRef,
    rootMargin,
  })

  const status = () => {
    const { loadMoreText, noMoreText, failedText } = texts
    if (error && failedText !== null) {
      return (
        <div className={styles.box} role="alert">
          {error.message || failedText || common('networkErrorRetry')}
          <KvButton onClick={() => void loadMore()}>{t('retry')}</KvButton>
        </div>
      )
    }
    if (moreButton && hasMore) {
      return (
        <div className={styles.box}>
          <KvButton busy={loading} onClick={() => void loadMore()}>
            {moreButton}
          </KvButton>
        </div>
      )
    }
    if ((loading ? loadMoreText : noMoreText) === null) return null
    return <KvMoreStatus {...{ locale, loading, hasMore, loadMoreText, noMoreText }} />
  }
  return (
    <>
      <div ref={lastElementRef} className={styles.sentinel}>
        {list.end && <span ref={list.end} />}
      </div>
      {status()}
    </>
  )
}
