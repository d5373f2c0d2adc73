/*
 * Lists the recent searches as chips, each with one button that searches for the word again and
 * one that removes it, and a button that clears them all. It keeps no state: the words come from
 * the caller, and every click is handed back to it.
 */
import { Trash2, X } from 'lucide-react'
import { useTexts } from '#/core/language/texts'
import styles from './SearchHistory.module.css'

interface Props {
  locale: string
  /**
   * Each word may occur only once, since it is also the key of its chip.
   */
  words: string[]
  onChoose: (word: string) => void
  remove: (word: string) => void
  clear: () => void
}

export function SearchHistory({ locale, words, onChoose, remove, clear }: Props) {
  const t = useTexts('community.searchPage', locale)
  // Without words the heading and the clear button go too.
  if (!words.length) return null
  return (
    <section>
      <header className={styles.header}>
        <h2 className={styles.title}>{t('recent')}</h2>
        <button type="button" className={styles.clear} onClick={clear}>
          <Trash2 size={14} aria-hidden />
          {t('clearAll')}
        </button>
      </header>
      <ul className={styles.words}>
        {words.map((word) => (
          <li key={word} className={styles.chip}>
            <button type="button" className={styles.word} onClick={() => onChoose(word)}>
              {word}
            </button>
            <button
              type="button"
              className={styles.remove}
              aria-label={t('deleteItem', { item: word })}
              onClick={() => remove(word)}
            >
              <X size={14} aria-hidden />
            </button>
          </li>
        ))}
      </ul>
    </section>
  )
}
