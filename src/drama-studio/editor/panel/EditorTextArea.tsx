/*
 * A controlled text area of three rows that reports its plain text; the label is for screen
 * readers and is not displayed.
 */
import styles from './EditorTextArea.module.css'

interface Props {
  label: string
  value: string
  placeholder: string
  onChange: (text: string) => void
}

export const EditorTextArea = ({ label, value, placeholder, onChange }: Props) => (
  <textarea
    rows={3}
    aria-label={label}
    className={styles.area}
    value={value}
    placeholder={placeholder}
    onChange={({ target }) => onChange(target.value)}
  />
)
