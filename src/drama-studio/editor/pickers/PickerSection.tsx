/*
 * Sets a title and a subtitle above a grid of cards. With scrolling on, the overflow belongs to
 * the grid, which keeps the heading in view.
 */
import type { ReactNode } from 'react'
import styles from './PickerSection.module.css'

interface Props {
  title: string
  subtitle: string
  /** Only the content scrolls, below a title that stays. */
  scrolls?: boolean
  children: ReactNode
}

export const PickerSection = ({ title, subtitle, scrolls = false, children }: Props) => (
  <section className={`${styles.section} ${scrolls ? styles.full : ''}`}>
    <h3>{title}</h3>
    <p>{subtitle}</p>
    <div className={`${styles.grid} ${scrolls ? 'overflow-y-auto' : ''}`}>{children}</div>
  </section>
)
