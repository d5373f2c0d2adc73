/*
 * Runs a search when the form is submitted and shows its state or its rows under the field. What
 * is typed and what is searched for are separate states: typing changes only `text`, and
 * submitting moves the trimmed keyword to `wanted`, which keys the request. Emptying the field
 * sets `wanted` back to null and so takes the results away. How rows look is left to `children`,
 * which can also replace them.
 */
import { useRef, useState, type ReactNode } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import { useAnswer } from '#/core/requests/useAnswer'
import { useUIStore } from '#/core/useUIStore'
import { SearchField } from '#/ui/controls/SearchField'
import { ScreenState } from '#/ui/states/ScreenState'
import styles from './KeywordSearch.module.css'

interface Props<Row> {
  locale: string
  texts: {
    placeholder: string
    action: string
    /** Stands there before anything was searched for. */
    hint?: string
    empty: string
    failed: string
  }
  search: (keyword: string, signal: AbortSignal) => Promise<ApiResponse<Row[]>>
  /** Called before every search, and when the field has been emptied. */
  onReset?: () => void
  /** Draws what was found; `change` replaces it. */
  children: (found: Row[], change: (to: (found: Row[]) => Row[]) => void) => ReactNode
}

/** A field with what was found under it. */
export function KeywordSearch<Row>({ locale, texts, search, onReset, children }: Props<Row>) {
  const field = useRef<HTMLInputElement>(null)
  const [text, setText] = useState('')
  const [wanted, setWanted] = useState<string | null>(null)
  // `search` takes a string, so the loader must not run while `wanted` is null; null stands for no
  // search at all.
  const found = useAnswer((signal) => search(wanted!, signal), wanted)

  const start = () => {
    const keyword = text.trim()
    if (!keyword) return
    // A phone's keyboard would cover what has been found.
    if (!useUIStore.getState().isDesktop) field.current?.blur()
    onReset?.()
    // Setting the same keyword again would change no state and so start nothing; searching twice
    // for "x" needs an explicit reload.
    if (keyword === wanted) found.reload()
    else setWanted(keyword)
  }
  const type = (typed: string) => {
    setText(typed)
    // Spaces alone count as empty. With any other text the old results stay until the next submit.
    if (typed.trim()) return
    setWanted(null)
    onReset?.()
  }

  // The order of the cases matters: without a keyword nothing else is looked at, and an error is
  // shown before an empty list, so a failed search never reads as one without results. `children`
  // gets at least one row.
  const results = () => {
    const { data, loading, error, reload, setData } = found
    if (wanted === null) return texts.hint && <ScreenState is="empty" text={texts.hint} />
    if (loading) return <ScreenState is="loading" locale={locale} />
    if (error) {
      const why = error.message || texts.failed
      return <ScreenState is="error" locale={locale} text={why} onRetry={reload} />
    }
    if (!data?.length) return <ScreenState is="empty" locale={locale} text={texts.empty} />
    return children(data, setData)
  }
  return (
    <div className={styles.whole}>
      <form
        role="search"
        className={styles.form}
        onSubmit={(event) => {
          // Keeps the browser from submitting the form itself, which would load the page anew.
          event.preventDefault()
          start()
        }}
      >
        <SearchField
          ref={field}
          className={styles.field}
          value={text}
          placeholder={texts.placeholder}
          autoFocus
          onChange={({ target }) => type(target.value)}
        >
          <button type="submit" disabled={!text.trim()}>
            {texts.action}
          </button>
        </SearchField>
      </form>
      <div className={`${styles.results} overflow-y-auto`}>
        <div className={styles.rows}>{results()}</div>
      </div>
    </div>
  )
}
