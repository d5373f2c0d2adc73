/*
 * Renders a titled list of tips, with the title doubling as the accessible name of the section.
 */
import { Info } from 'lucide-react'
import styles from './UsageTipsPanel.module.css'

interface Props {
  title: string
  /**
   * Each text is also the key of its row, so the texts of one list must differ.
   */
  items: { text: string }[]
  className?: string
}

/** How to get good results, under the form of a tool. */
export function UsageTipsPanel({ title, items, className = '' }: Props) {
  return (
    <section aria-label={title} className={`${styles.panel} ${className}`}>
      <h2 className={styles.title}>
        <Info size={16} aria-hidden />
        {title}
      </h2>
      <ul className={styles.list}>
        {items.map(({ text }) => (
          <li key={text}>{text}</li>
        ))}
      </ul>
    </section>
  )
}
