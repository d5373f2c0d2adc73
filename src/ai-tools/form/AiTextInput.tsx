import { useId } from 'react'
import { KvSwitch } from '#/ui/controls/KvSwitch'
import { FieldTitle, type Tip } from './FieldTitle'
import controls from '#/ai-tools/form/controls.module.css'

interface Props extends Tip {
  title: string
  value: string
  onChange: (value: string) => void
  /** One row is a line of text, more are a box that keeps its size. */
  rows?: number
  maxLength?: number
  placeholder?: string
  /** While it is off there is no box; its text stays. */
  enable?: boolean
  showEnableSwitch?: boolean
  onEnableChange?: (on: boolean) => void
  disabled?: boolean
}

export function AiTextInput({
  title,
  value,
  onChange,
  rows = 4,
  maxLength,
  placeholder,
  enable = true,
  showEnableSwitch = false,
  onEnableChange,
  disabled,
  tip,
  tipTitle,
}: Props) {
  const id = useId()
  const Box = rows === 1 ? 'input' : 'textarea'
  return (
    <div>
      <FieldTitle title={title} htmlFor={id} tip={tip} tipTitle={tipTitle}>
        {showEnableSwitch ? (
          <KvSwitch label={title} checked={enable} onChange={onEnableChange} />
        ) : undefined}
      </FieldTitle>
      {enable && (
        <Box
          id={id}
          rows={rows === 1 ? undefined : rows}
          className={`${controls.control} ${rows === 1 ? '' : controls.lines}`}
          value={value}
          maxLength={maxLength}
          placeholder={placeholder}
          disabled={disabled}
          onChange={({ target }: { target: { value: string } }) => onChange(target.value)}
        />
      )}
    </div>
  )
}
