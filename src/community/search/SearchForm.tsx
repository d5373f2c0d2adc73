import { useRef, useState } from 'react'
import { useLocation } from 'react-router'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { SearchField } from '#/ui/controls/SearchField'
import styles from './SearchForm.module.css'

interface Props {
  locale: string
  keyword: string
  /** Gets the text as it was typed. */
  onSubmit: (text: string) => void
}

/** A form of the browser's own: it knows the Enter that only takes over a word from an input method. */
export function SearchForm({ locale, keyword, onSubmit }: Props) {
  const t = useTexts('community.searchPage', locale)
  const [text, setText] = useState(keyword)
  const { key } = useLocation()
  const [known, setKnown] = useState({ key, locale })
  // Every search brings its words into the field, whatever has been typed there since the last one;
  // another language is none.
  if (known.key !== key) {
    setKnown({ key, locale })
    if (known.locale === locale) setText(keyword)
  }
  const field = useRef<HTMLInputElement>(null)
  return (
    <form
      role="search"
      className={styles.form}
      onSubmit={(event) => {
        event.preventDefault()
        // A phone's keyboard would cover what has been found.
        if (!useUIStore.getState().isDesktop) field.current!.blur()
        onSubmit(text)
      }}
    >
      <SearchField
        ref={field}
        value={text}
        placeholder={t('placeholder')}
        onChange={(event) => setText(event.target.value)}
      />
      <button type="submit" className={styles.submit}>
        {t('submit')}
      </button>
    </form>
  )
}
