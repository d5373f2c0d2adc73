import { useTexts } from '#/core/language/texts'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'
import { topicSortKeys, type TopicSort } from './topicSorts'
import styles from './TopicSortTabs.module.css'

interface Props {
  locale: string
  sort: TopicSort
  onChange: (sort: TopicSort) => void
}

export function TopicSortTabs({ locale, sort, onChange }: Props) {
  const t = useTexts('community.topicPage.feedTabs', locale)
  return (
    <SlidingTabBar
      tabs={topicSortKeys.map((id) => ({ id, label: t(id) }))}
      activeKey={sort}
      onChange={(id) => onChange(id as TopicSort)}
      navClassName={styles.tabs}
    />
  )
}
