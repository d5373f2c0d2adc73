import { ChevronDown } from 'lucide-react'
import { useEffect, useId, useRef, useState, type KeyboardEvent } from 'react'
import { useTexts } from '#/core/language/texts'
import { isComposing } from '#/ui/controls/isComposing'
import { useDropdown } from '#/ui/layers/useDropdown'
import { useLayer } from '#/ui/layers/useLayer'
import { useMediaQuery } from '#/ui/useMediaQuery'
import type { ChoiceProps } from './AiSelect'
import controls from '#/ai-tools/form/controls.module.css'
import styles from './AiSelect.module.css'

const STEPS: Record<string, number> = { ArrowDown: 1, ArrowUp: -1 }

/** A list that gets shorter by typing. The keyboard stays in the field. */
export function SearchableSelect({ labels, chosen, onChoose, ...props }: ChoiceProps) {
  const t = useTexts('creation.aiTool')
  const listId = useId()
  const isTouched = useMediaQuery('(pointer: coarse)')
  /** What is typed; null while the list is closed. */
  const [search, setSearch] = useState<string | null>(null)
  /** Which of the options found the keys have come to. */
  const [current, setCurrent] = useState(0)
  const isOpen = search !== null
  const words = (search ?? '').trim().toLowerCase()
  const found = [...labels.keys()].filter((place) => labels[place]!.toLowerCase().includes(words))
  const idOf = (place?: number) => (place === undefined ? undefined : `${listId}${place}`)

  const close = () => setSearch(null)
  const whole = useRef<HTMLDivElement>(null)
  const list = useRef<HTMLDivElement>(null)
  const field = useRef<HTMLInputElement>(null)
  useDropdown(isOpen, whole, list, close)
  useLayer(isOpen, close)
  useEffect(() => {
    list.current?.querySelector(`.${styles.current}`)?.scrollIntoView({ block: 'nearest' })
  }, [search, current])
  // What comes next takes the place of the chosen words, also from an input method or the clipboard.
  useEffect(() => {
    if (!isOpen && document.activeElement === field.current) field.current!.select()
  }, [isOpen, chosen])

  const open = () => {
    setSearch('')
    setCurrent(Math.max(chosen, 0))
  }
  const choose = (place?: number) => {
    if (place === undefined) return
    onChoose(place)
    close()
  }
  const onKeyDown = (event: KeyboardEvent) => {
    const { key, ctrlKey, metaKey } = event
    const step = STEPS[key]
    if (isComposing(event)) return
    if (key === 'Tab') return close()
    if (step || key === 'Enter') event.preventDefault()
    else if (isOpen || key.length > 1 || ctrlKey || metaKey) return
    // The first letter opens the list as well, and does not join the words of the chosen option.
    if (!isOpen) open()
    else if (step) setCurrent((current + step + found.length) % found.length || 0)
    else choose(found[current])
  }

  return (
    <div ref={whole} className={styles.box}>
      <input
        ref={field}
        id={props.id}
        disabled={props.disabled}
        role="combobox"
        aria-expanded={isOpen}
        aria-controls={listId}
        aria-autocomplete="list"
        aria-activedescendant={isOpen ? idOf(found[current]) : undefined}
        autoComplete="off"
        spellCheck={false}
        className={`${controls.control} ${styles.closed}`}
        value={search ?? labels[chosen] ?? ''}
        placeholder={labels[chosen] ?? props.placeholder}
        onFocus={({ target }) => target.select()}
        onClick={() => !isOpen && open()}
        onKeyDown={onKeyDown}
        onChange={({ target }) => {
          setSearch(target.value)
          setCurrent(0)
        }}
      />
      <ChevronDown size={16} aria-hidden className={styles.icon} />
      {isOpen && (
        <div
          ref={list}
          id={listId}
          role="listbox"
          aria-labelledby={props.titleId}
          className={`${styles.list} overflow-y-auto`}
          // A press must not take the keyboard away from the field.
          onMouseDown={(event) => event.preventDefault()}
        >
          {found.map((place, at) => (
            <div
              key={place}
              id={idOf(place)}
              role="option"
              aria-selected={place === chosen}
              className={`${styles.option} ${at === current ? styles.current : ''}`}
              onClick={() => {
                choose(place)
                // Else a phone's keyboard would stay in the way.
                if (isTouched) field.current!.blur()
              }}
            >
              {labels[place]}
            </div>
          ))}
          {!found.length && (
            <div role="option" aria-selected={false} aria-disabled className={styles.option}>
              {t('noOptions')}
            </div>
          )}
        </div>
      )}
    </div>
  )
}
