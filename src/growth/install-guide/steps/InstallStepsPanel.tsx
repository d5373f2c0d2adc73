import type { ReactNode } from 'react'
import type { TranslationCatalog } from '#/core/language/catalogTypes'
import styles from './InstallStepsPanel.module.css'

export interface InstallStepsProps {
  /** The site's host name, as browsers show it. */
  currentDomain: string
  catalog: TranslationCatalog
}

interface Props {
  title: string
  steps: [text: string, below: ReactNode][]
}

/** The card around the numbered steps of one platform. */
export function InstallStepsPanel({ title, steps }: Props) {
  return (
    <section className={styles.card}>
      <h4 className={styles.title}>{title}</h4>
      <ol className={styles.steps}>
        {steps.map(([text, below], at) => (
          <li key={text}>
            <p className={styles.text}>
              <span className={styles.badge}>{at + 1}</span>
              {text}
            </p>
            {below}
          </li>
        ))}
      </ol>
    </section>
  )
}
