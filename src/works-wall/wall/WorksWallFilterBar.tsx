import { useTexts } from '#/core/language/texts'
import type { WallSort, WallType } from './useWallFilter'
import styles from './WorksWallFilterBar.module.css'

interface Props {
  contentType: WallType
  sort: WallSort
  onContentTypeChange: (type: WallType) => void
  onSortChange: (sort: WallSort) => void
}

/** What the wall shows, and in which order. */
export function WorksWallFilterBar({ contentType, sort, ...props }: Props) {
  const t = useTexts('worksWall')
  return (
    <div className={styles.bar}>
      <div className={styles.types}>
        {(['video', 'image'] as const).map((key) => (
          <button
            key={key}
            type="button"
            aria-pressed={key === contentType}
            onClick={() => props.onContentTypeChange(key)}
          >
            {t(key)}
          </button>
        ))}
      </div>
      <div className={styles.sorts}>
        {(['hot', 'latest'] as const).map((key) => (
          <button
            key={key}
            type="button"
            aria-pressed={key === sort}
            onClick={() => props.onSortChange(key)}
          >
            {t(key === 'hot' ? 'recommend' : key)}
          </button>
        ))}
      </div>
    </div>
  )
}
