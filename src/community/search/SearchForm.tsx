import { useRef, useState } from 'react'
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
  const [known, setKnown] = useState(keyword)
  // Another search in the address brings its words into the field.
  if (known !== keyword) {
    setKnown(keyword)
    setText(keyword)
  }
  const field = useRef<HTMLInputElement>(null)
  return (
    <form
      role="search"
      className={styles.form}
      onSubmit={(event) => {
        event.preventDefault()
        setText(text.trim())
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
