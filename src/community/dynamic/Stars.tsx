import { useTexts } from '#/core/language/texts'
import { useMouseDrag } from '#/ui/controls/useMouseDrag'
import { PeopleRow } from './PeopleRow'
import type { StarCategory } from './plazaPeople'
import styles from './Stars.module.css'

interface Props {
  locale: string
  categories: StarCategory[]
  active?: StarCategory
  choose: (id: string) => void
  loading: boolean
}

/** People who stand out, by topic. */
export function Stars({ locale, categories, active, choose, loading }: Props) {
  const t = useTexts('community.dynamic', locale)
  const mouseDrag = useMouseDrag()
  if (!loading && !active) return null
  return (
    <section>
      <h2 className={styles.title}>{t('stars')}</h2>
      <div className={styles.topics} {...mouseDrag}>
        {categories.map(({ id, label }) => (
          <button
            key={id}
            type="button"
            className={styles.topic}
            aria-pressed={id === active?.id}
            onClick={() => choose(id)}
          >
            {label}
          </button>
        ))}
      </div>
      {/* Another topic begins at its first person. */}
      <PeopleRow key={active?.id} people={active?.users ?? null} />
    </section>
  )
}
