/*
 * Holds the typed text and sends it, trimmed, to `onSearch` or to the community search page. Enter
 * in the field, the button that appears once there is text, and the icon end in the same `submit`,
 * so Enter and the icon treat blank text alike.
 */
import { Search } from 'lucide-react'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { isComposing } from '#/ui/controls/isComposing'
import { SearchField } from '#/ui/controls/SearchField'
import { HeaderIconButton } from './HeaderIconButton'
import styles from './SearchWidget.module.css'

/** The way into the search: a field where there is room for one, else an icon. */
export function SearchWidget({ onSearch }: { onSearch?: (text: string) => void }) {
  const locale = useLocale()
  const page = useTexts('community.searchPage', locale)
  const t = useTexts('creation.common', locale)
  const navigate = useNavigate()
  const [text, setText] = useState('')
  const wanted = text.trim()

  const submit = () => {
    // The handler replaces the navigation, and it is called for blank text too, with an empty
    // string.
    if (onSearch) return onSearch(wanted)
    // Blank text stays an empty string here, so the address ends without `?q=`.
    const query = wanted && `?q=${encodeURIComponent(wanted)}`
    void navigate(localePath(locale, '/community/search') + query)
  }

  return (
    <div className={styles.widget} role="search">
      <SearchField
        className={styles.field}
        value={text}
        placeholder={page('placeholder')}
        onChange={(event) => setText(event.target.value)}
        onKeyDown={(event) => {
          // While a word is being composed, Enter confirms it and must not search.
          if (event.key !== 'Enter' || isComposing(event)) return
          event.preventDefault()
          submit()
        }}
      >
        {wanted && (
          <button type="button" onClick={submit}>
            {t('search')}
          </button>
        )}
      </SearchField>
      <HeaderIconButton className={styles.phone} aria-label={t('search')} onClick={submit}>
        <Search size={24} aria-hidden />
      </HeaderIconButton>
    </div>
  )
}
