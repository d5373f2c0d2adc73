import styles from './PublishSectionTitle.module.css'

interface Props {
  title: string
  /** The same in English, whatever the language of the page. */
  en: string
  id?: string
}

export function PublishSectionTitle({ title, en, id }: Props) {
  return (
    <h2 className={styles.title}>
      <span className={styles.dot} aria-hidden />
      <span id={id}>{title}</span>
      {en !== title && (
        <span className={styles.en} aria-hidden>
          {en}
        </span>
      )}
    </h2>
  )
}
