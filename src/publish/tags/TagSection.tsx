import { Hash, X } from 'lucide-react'
import { useId, useState, type KeyboardEvent } from 'react'
import { useTexts } from '#/core/language/texts'
import { PublishSectionTitle } from '#/publish/PublishSectionTitle'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import { toast } from '#/ui/feedback'
import type { PublishTagOption } from './publishTags'
import type { useTopicTags } from './useTopicTags'
import styles from './TagSection.module.css'

interface Props {
  tags: ReturnType<typeof useTopicTags>
  /** Their usual room is kept meanwhile: what stands below does not move. */
  isLoading: boolean
  selected: string[]
  /** The tag of the chosen competition, which has a field of its own. */
  competition: string
  onToggle: (tag: PublishTagOption) => void
  onSelect: (tag: PublishTagOption) => void
  onRemove: (id: string) => void
  /** The line above the publish button: empty when nothing is wrong any more. */
  onError: (message: string) => void
}

export function TagSection({
  tags,
  isLoading,
  selected,
  competition,
  onToggle,
  onSelect,
  onRemove,
  onError,
}: Props) {
  const t = useTexts('publish')
  const titleId = useId()
  const [text, setText] = useState('')
  const chips = tags.topicTags.filter(({ id }) => id !== competition)

  async function add() {
    onError('')
    const added = await tags.add(text)
    if (!added) return
    if ('failure' in added) {
      const message = added.failure || (t('addTagFailed') ?? t('errors.publishFailed'))
      onError(message)
      return toast.error(message)
    }
    onSelect(added.tag)
    setText((now) => (now === text ? '' : now))
    toast.success(
      added.isNew
        ? (t('addTagSuccess') ?? t('publishSuccess') ?? 'Tag added')
        : t('tagExistsSelected'),
    )
  }
  const onKeyDown = (event: KeyboardEvent) => {
    // Enter also confirms what an input method has made of the keys.
    if (event.key !== 'Enter' || event.nativeEvent.isComposing || event.keyCode === 229) return
    event.preventDefault()
    void add()
  }

  return (
    <section aria-labelledby={titleId}>
      <PublishSectionTitle id={titleId} title={t('selectTag')} en="Tags" />
      {(isLoading || chips.length > 0) && (
        <ul className={`${styles.chips} ${isLoading ? styles.waiting : ''}`}>
          {chips.map((tag) => {
            const isSelected = selected.includes(tag.id)
            return (
              <li key={tag.id} className={`${styles.chip} ${isSelected ? styles.selected : ''}`}>
                <button type="button" aria-pressed={isSelected} onClick={() => onToggle(tag)}>
                  <span>{tag.label}</span>
                </button>
                {tag.isUserCustom && (
                  <button
                    type="button"
                    className={styles.remove}
                    aria-label={`${t('removeTag') ?? 'Remove tag'} ${tag.label}`}
                    onClick={() => {
                      tags.remove(tag.id)
                      onRemove(tag.id)
                      toast.success(t('removeTagFromList') ?? 'Removed from list')
                    }}
                  >
                    <X size={14} aria-hidden />
                  </button>
                )}
              </li>
            )
          })}
        </ul>
      )}
      <div className={styles.row}>
        <Hash size={16} aria-hidden />
        <input
          value={text}
          placeholder={t('customTagPlaceholder')}
          aria-label={t('customTagPlaceholder')}
          enterKeyHint="done"
          onChange={({ target }) => setText(target.value)}
          onKeyDown={onKeyDown}
        />
        <SteadyButton resting={tags.isAdding} onClick={() => void add()}>
          {tags.isAdding ? (t('addingTag') ?? '...') : (t('addTag') ?? 'Add')}
        </SteadyButton>
      </div>
    </section>
  )
}
