import { useTexts } from '#/core/language/texts'
import styles from './KvMoreStatus.module.css'

interface Props {
  locale?: string
  loading?: boolean
  hasMore?: boolean
  noMoreText?: string | null
  loadMoreText?: string | null
  className?: string
}

/** The line under a list: a page is coming, or this was all. */
export function KvMoreStatus({ locale, loading, hasMore, className = '', ...texts }: Props) {
  const t = useTexts('components.common', locale)
  if (!loading && hasMore) return null
  return (
    <p className={`${styles.line} ${loading ? styles.loading : ''} ${className}`}>
      {loading ? texts.loadMoreText || t('loading') : texts.noMoreText || t('noMore')}
    </p>
  )
}
