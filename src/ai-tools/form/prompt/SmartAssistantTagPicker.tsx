import { ChevronDown, Info, Sparkles } from 'lucide-react'
import { useEffect, useEffectEvent, useId, useState } from 'react'
import { useTexts } from '#/core/language/texts'
import { getAiTags, parseAiTagsValue, type TagName } from '#/data/settings/promptSettings'
import { toast } from '#/ui/feedback'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'
import type { SelectedTag } from '../values/toolFormData'
import { TagChips } from './TagChips'
import { useSettingList } from './useSettingList'
import styles from './SmartAssistantTagPicker.module.css'

interface Props {
  locale?: string
  title?: string
  hint?: string
  /** Chosen before the picker was drawn. */
  initial?: SelectedTag[]
  /** Told of every change, and of the selection at the start. */
  onSelectionChange: (tags: SelectedTag[]) => void
}

const MAX_SELECTED = 50

const localizedName = (name: TagName, locale: string) => {
  if (locale === 'en') return name.en
  return (locale === 'zh-hant' && name['zh-hant']) || name['zh-hans'] || name.en
}

/** Ready-made words for the prompt, in categories. */
export function SmartAssistantTagPicker({
  locale = 'zh-hans',
  title,
  hint,
  initial = [],
  onSelectionChange,
}: Props) {
  const t = useTexts('components.smartAssistant', locale)
  const panelId = useId()
  const categories = useSettingList(getAiTags, parseAiTagsValue)
  const [open, setOpen] = useState(true)
  const [active, setActive] = useState('')
  /** Counts the presses of a tab: each folds the chips again. */
  const [visit, setVisit] = useState(0)
  const [selected, setSelected] = useState(initial)

  const report = useEffectEvent(onSelectionChange)
  useEffect(() => report(selected), [selected])

  if (!categories) return <div className={styles.box}>{t('loading')}</div>
  const current = categories.find(({ category }) => category.en === active) ?? categories[0]
  if (!current) return null

  const isSelected = (id: string) => selected.some(({ en }) => en === id)
  const chips = current.tags.map((tag) => ({
    id: tag.en,
    label: localizedName(tag, locale),
    selected: isSelected(tag.en),
  }))
  const maxText = t('maxSelected', { max: MAX_SELECTED })

  const toggle = (id: string) => {
    if (isSelected(id)) setSelected(selected.filter(({ en }) => en !== id))
    else if (selected.length >= MAX_SELECTED) toast.warning(maxText)
    else setSelected([...selected, { en: id, label: chips.find((chip) => chip.id === id)!.label }])
  }

  return (
    <div className={styles.box}>
      <div className={styles.header}>
        <Sparkles size={16} aria-hidden className={styles.icon} />
        <span className={styles.title}>{title?.trim() || t('title')}</span>
        <span className={styles.count} title={maxText}>
          {selected.length}/{MAX_SELECTED}
        </span>
        <button
          type="button"
          className={styles.toggle}
          aria-label={title?.trim() || t('title')}
          aria-expanded={open}
          aria-controls={panelId}
          onClick={() => setOpen(!open)}
        >
          <ChevronDown size={18} aria-hidden />
        </button>
      </div>
      <div id={panelId} hidden={!open}>
        <p className={styles.hint}>
          <Info size={12} aria-hidden />
          {hint?.trim() || t('hint')}
        </p>
        <SlidingTabBar
          tabs={categories.map(({ category }) => ({
            id: category.en,
            label: localizedName(category, locale),
          }))}
          activeKey={current.category.en}
          animationDurationMs={0}
          navClassName={styles.tabs}
          onChange={(id) => {
            setActive(id)
            setVisit(visit + 1)
          }}
        />
        <TagChips key={visit} locale={locale} chips={chips} onToggle={toggle} />
      </div>
    </div>
  )
}
