import { useEffect } from 'react'
import { getDocumentTitleOverride, setDocumentTitleOverride } from './documentTitle'
import { usePageCovered } from './pageCover'

/** A title that only the screen itself knows, in place of its route's. */
export function useDocumentTitle(title: string) {
  const covered = usePageCovered()
  useEffect(() => {
    if (covered) return
    setDocumentTitleOverride(title)
    const own = getDocumentTitleOverride()
    return () => {
      // The next screen may have set its own already.
      if (getDocumentTitleOverride() === own) setDocumentTitleOverride(null)
    }
  }, [title, covered])
}
