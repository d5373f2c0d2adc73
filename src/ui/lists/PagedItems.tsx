import type { ReactNode } from 'react'
import { ListEnd, type ListEndProps } from './ListEnd'
import { ScreenState } from '#/ui/states/ScreenState'

interface Props extends ListEndProps {
  /** How many items are shown, where that is not the list's own number. */
  count?: number
  /** What an empty list says. */
  empty?: string
  children: ReactNode
}

/** A paged list in all its states: loading, failed, empty, or the items with the list's end. */
export function PagedItems({ count, empty, children, ...props }: Props) {
  const { list, locale, loadMoreText, failedText } = props
  // With all that has been loaded hidden, there may still be older ones.
  if ((count ?? list.items.length) || (list.hasMore && list.items.length)) {
    return (
      <>
        {children}
        <ListEnd {...props} />
      </>
    )
  }
  if (list.error && failedText !== null) {
    const text = list.error.message || failedText
    return <ScreenState is="error" locale={locale} text={text} onRetry={() => void list.reload()} />
  }
  if (list.loading) {
    return <ScreenState is="loading" locale={locale} text={loadMoreText ?? ''} />
  }
  return <ScreenState is="empty" locale={locale} text={empty} />
}
