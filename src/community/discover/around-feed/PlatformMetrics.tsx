import { formatPlatformMetricValue } from '#/core/format/formatCount'
import { useTexts } from '#/core/language/texts'
import { buildPlatformMetrics } from './platformMetrics'
import type { AroundFeed } from './useAroundFeed'
import styles from './PlatformMetrics.module.css'

export function PlatformMetrics({ stats, locale }: { stats: AroundFeed['stats']; locale: string }) {
  const t = useTexts('community.discovery.platformMetrics', locale)
  return (
    <dl className={styles.metrics}>
      {buildPlatformMetrics(stats).map(({ name, count, growth }) => (
        <div key={name}>
          <dt>{t(name)}</dt>
          <dd>
            {count === undefined ? '—' : formatPlatformMetricValue(count)}
            {growth && <span className={styles.growth}>{growth}</span>}
          </dd>
        </div>
      ))}
    </dl>
  )
}
