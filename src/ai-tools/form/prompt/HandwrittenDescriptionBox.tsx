import { PenLine, Shuffle, Trash2 } from 'lucide-react'
import { useId } from 'react'
import { cutText } from '#/core/format/cutText'
import { useTexts } from '#/core/language/texts'
import {
  getAiPrompts,
  getLocalizedPromptText,
  parseAiPromptsValue,
} from '#/data/settings/promptSettings'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import { typedText } from '#/ui/controls/typedText'
import { useSettingList } from './useSettingList'
import styles from './HandwrittenDescriptionBox.module.css'

interface Props {
  locale?: string
  title?: string
  placeholder?: string
  value: string
  onChange: (value: string) => void
  maxLength?: number
  disabled?: boolean
}

/** The prompt: where people write what they want to see. */
export function HandwrittenDescriptionBox({
  locale = 'en',
  title,
  placeholder,
  value,
  onChange,
  maxLength = 1000,
  disabled = false,
}: Props) {
  const id = useId()
  const t = useTexts('components.handwrittenDescription', locale)
  const prompts = useSettingList(getAiPrompts, parseAiPromptsValue)

  const inspire = () => {
    const texts = prompts!.map((entry) => getLocalizedPromptText(entry, locale)).filter(Boolean)
    const others = texts.filter((text) => text.trim() && text !== value)
    const choice = others.length ? others : texts
    const text = choice[Math.floor(Math.random() * choice.length)]
    if (text) onChange(cutText(text, maxLength))
  }

  return (
    <div className={styles.box}>
      <label htmlFor={id} className={styles.title}>
        <PenLine size={16} aria-hidden />
        {title?.trim() || t('title')}
      </label>
      <textarea
        id={id}
        rows={3}
        className={styles.text}
        value={value}
        placeholder={placeholder?.trim() || t('placeholder')}
        disabled={disabled}
        onChange={({ target }) => onChange(typedText(target, value, maxLength))}
      />
      <div className={styles.footer}>
        <SteadyButton resting={disabled || !prompts?.length} onClick={inspire}>
          <Shuffle size={14} aria-hidden />
          {t('randomInspiration')}
        </SteadyButton>
        <SteadyButton resting={disabled || !value} onClick={() => onChange('')}>
          <Trash2 size={14} aria-hidden />
          {t('clear')}
        </SteadyButton>
        <span className={styles.count}>
          {t('charCount', { current: value.length, max: maxLength })}
        </span>
      </div>
    </div>
  )
}
