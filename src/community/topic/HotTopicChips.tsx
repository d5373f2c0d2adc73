import { idOf } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import { useMouseDrag } from '#/ui/controls/useMouseDrag'
import { TopicsNote } from './TopicsNote'
import { topicName } from './topicTexts'
import type { Topics } from './useTopicTab'
import styles from './HotTopicChips.module.css'

interface Props {
  locale: string
  topics: Topics
  selected: string
  onSelect: (id: string) => void
}

/** One of them is always chosen: the feed below shows its posts. */
export function HotTopicChips({ locale, topics, selected, onSelect }: Props) {
  const t = useTexts('community.topicPage', locale)
  const mouseDrag = useMouseDrag()
  return (
    <div className={styles.row} {...mouseDrag}>
      {topics.topics.map((topic) => {
        const id = idOf(topic)
        return (
          <button
            key={id}
            type="button"
            className={styles.chip}
            aria-pressed={id === selected}
            onClick={() => onSelect(id)}
          >
            <span className={styles.name}>#{topicName(topic, locale)}</span>
            <span className={styles.count}>{t('postCount', { count: topic.postsCount ?? 0 })}</span>
          </button>
        )
      })}
      <TopicsNote locale={locale} topics={topics} />
    </div>
  )
}
