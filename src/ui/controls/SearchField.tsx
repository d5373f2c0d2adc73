/*
 * A search input inside a label, so that a click on the icon focuses it too. `className` goes to
 * the label and other props to the input, where the placeholder, also its accessible name, cannot
 * be overridden by them.
 */
import { Search } from 'lucide-react'
import type { ComponentProps } from 'react'
import styles from './SearchField.module.css'

interface Props extends ComponentProps<'input'> {
  placeholder: string
}

/** The rounded field that every search has; `children` stand at its end. */
export function SearchField({ className = '', placeholder, children, ...input }: Props) {
  return (
    <label className={`${styles.field} ${className}`}>
      <Search size={18} aria-hidden className={styles.icon} />
      <input
        {...input}
        className={styles.input}
        placeholder={placeholder}
        aria-label={placeholder}
        enterKeyHint="search"
      />
      {children}
    </label>
  )
}
