import type { ReactNode } from 'react'
import { ListEnd, type ListEndProps } from './ListEnd'
import { ScreenState } from '#/ui/states/ScreenState'

interface Props extends ListEndProps {
  /** What an empty list says. */
  empty?: string
  children: ReactNode
}

/** A paged list in all its states: loading, failed, empty, or the items with the list's end. */
export function PagedItems({ empty, children, ...props }: Props) {
  const { list, locale } = props
  if (list.items.length) {
    return (
      <>
        {children}
        <ListEnd {...props} />
      </>
    )
  }
  if (list.error) {
    const { message } = list.error
    return (
      <ScreenState is="error" locale={locale} text={message} onRetry={() => void list.reload()} />
    )
  }
  if (list.loading) {
    return <ScreenState is="loading" locale={locale} text={props.loadMoreText} />
  }
  return <ScreenState is="empty" locale={locale} text={empty} />
}
