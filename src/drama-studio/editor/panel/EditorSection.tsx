/*
 * Puts a heading above whatever content it is given, inside one section.
 */
import type { ReactNode } from 'react'
import styles from './EditorSection.module.css'

export const EditorSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className={styles.section}>
    <h3>{title}</h3>
    {children}
  </section>
)
