import { useTexts } from '#/core/language/texts'
import { KvSpin } from '#/ui/states/KvSpin'
import type { AroundFeed } from './useAroundFeed'
import styles from './TopicsCard.module.css'

interface Props {
  background: AroundFeed['background']
  locale: string
  onClick: () => void
}

/** The way to the topics on narrow windows. */
export function TopicsCard({ background: { url, loading }, locale, onClick }: Props) {
  const t = useTexts('community.discovery.carousel.topics', locale)
  return (
    <button type="button" className={styles.card} aria-busy={loading} onClick={onClick}>
      {url && <img src={url} alt="" className={styles.picture} fetchPriority="high" />}
      <span className={styles.badge}>{t('badge')}</span>
      <span className={styles.words}>
        <strong>{t('title')}</strong>
        {t('subtitle')}
      </span>
      {loading && <KvSpin className={styles.spin} />}
    </button>
  )
}
