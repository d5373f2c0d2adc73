import { ChevronDown } from 'lucide-react'
import { useId, type ReactNode } from 'react'
import { useTexts } from '#/core/language/texts'
import { FieldTitle, type Tip } from './FieldTitle'
import { SearchableSelect } from './SearchableSelect'
import controls from '#/ai-tools/form/controls.module.css'
import styles from './AiSelect.module.css'

/** Options are told apart by their place: their values can be anything. */
export interface ChoiceProps {
  id: string
  titleId: string
  labels: string[]
  /** -1 while nothing is chosen. */
  chosen: number
  onChoose: (place: number) => void
  placeholder?: string
  disabled?: boolean
}

function NativeSelect({ labels, chosen, onChoose, placeholder, id, disabled }: ChoiceProps) {
  const t = useTexts('creation.aiTool')
  return (
    <div className={styles.box}>
      <select
        id={id}
        disabled={disabled}
        className={`${controls.control} ${styles.closed}`}
        value={chosen}
        onChange={({ target }) => onChoose(Number(target.value))}
      >
        {chosen < 0 && (
          <option value={-1} disabled hidden>
            {placeholder}
          </option>
        )}
        {labels.map((label, place) => (
          <option key={place} value={place}>
            {label}
          </option>
        ))}
        {!labels.length && <option disabled>{t('noOptions')}</option>}
      </select>
      <ChevronDown size={16} aria-hidden className={styles.icon} />
    </div>
  )
}

interface Props extends Tip {
  title: string
  value?: unknown
  options: { label: string; value: unknown }[]
  onChange: (value: unknown) => void
  placeholder?: string
  disabled?: boolean
  /** Typing filters the list. */
  showSearch?: boolean
  /** Stands at the right end of the title row. */
  rightContent?: ReactNode
}

export function AiSelect({
  title,
  value,
  options,
  onChange,
  placeholder,
  disabled = false,
  showSearch = false,
  rightContent,
  tip,
  tipTitle,
}: Props) {
  const id = useId()
  const titleId = useId()
  const Choice = showSearch ? SearchableSelect : NativeSelect
  return (
    <div className={disabled ? styles.disabled : ''}>
      <FieldTitle title={title} id={titleId} htmlFor={id} tip={tip} tipTitle={tipTitle}>
        {rightContent}
      </FieldTitle>
      <Choice
        id={id}
        titleId={titleId}
        labels={options.map(({ label }) => label)}
        chosen={options.findIndex((option) => option.value === value)}
        onChoose={(place) => onChange(options[place]?.value)}
        placeholder={placeholder}
        disabled={disabled}
      />
    </div>
  )
}
