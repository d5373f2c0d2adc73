/*
 * Reads from the address what is to be published and opens the editor for it, in the browser only.
 * Until then a page with the same frame and a loading state stands in.
 */
import { useMemo } from 'react'
import { useSearchParams } from 'react-router'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { ScreenState } from '#/ui/states/ScreenState'
import { PublishEditor } from './PublishEditor'
import { readPublishEntry } from './publishEntry'
import styles from './PublishEditor.module.css'

/**
 * The title stays empty because this part does not read the address and cannot tell a new post
 * from an edit.
 */
function PublishPageFallback() {
  return (
    <div className={styles.page}>
      <MobilePageHeader title="" />
      <ScreenState is="loading" className={styles.waiting} />
    </div>
  )
}

function EditorOfAddress() {
  const [query] = useSearchParams()
  // Keeps the same entry object between drawings as long as the query is the same.
  const entry = useMemo(() => readPublishEntry(query), [query])
  // These three form the key: when one changes, React drops the editor with its state and builds a
  // new one.
  const { postId, generationId, presetUrl } = entry
  // Something else to publish is another form.
  return <PublishEditor key={[postId, generationId, presetUrl].join(' ')} entry={entry} />
}

/** A new post, or the text, tags and visibility of an old one. */
export default function PublishPage() {
  return (
    <BrowserOnly fallback={<PublishPageFallback />}>
      <EditorOfAddress />
    </BrowserOnly>
  )
}
