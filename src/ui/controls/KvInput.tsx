/*
 * A styled input that hands its callbacks the value instead of the event. The overloads tie the
 * callbacks' type to `type`: numbers for "number", strings for all else.
 */
import type { InputHTMLAttributes } from 'react'
import styles from './KvInput.module.css'

interface Props<V> extends Omit<
  InputHTMLAttributes<HTMLInputElement>,
  'type' | 'value' | 'onInput' | 'onChange'
> {
  type?: string
  value?: string | number
  onInput?: (value: V) => void
  onChange?: (value: V) => void
}

/** Its callbacks take the value: a number for the type "number", where an empty field is 0. */
export function KvInput(props: Props<number> & { type: 'number' }): React.JSX.Element
export function KvInput(props: Props<string>): React.JSX.Element
/**
 * `never` lets one body serve both overloads, as callbacks for numbers and for strings both fit
 * it.
 */
export function KvInput({
  type = 'text',
  className = '',
  min,
  max,
  onInput,
  onChange,
  ...others
}: Props<never>) {
  // Decides both the conversion and whether `min` and `max` are passed on.
  const isNumber = type === 'number'
  return (
    <input
      {...others}
      {...(isNumber && { min, max })}
      type={type}
      className={`${styles.input} ${className}`}
      onChange={({ target }) => {
        const value = (isNumber ? Number(target.value) : target.value) as never
        onInput?.(value)
        onChange?.(value)
      }}
    />
  )
}
