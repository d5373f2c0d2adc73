import { useLayoutEffect } from 'react'
import { useSearchParams } from 'react-router'
import { inAppPath } from '#/core/addresses/safeAddresses'
import { localePath, useLocale } from '#/core/language/locale'
import {
  releaseVideosInMainContent,
  releaseVideosInMediaViewer,
} from '#/media/release/mediaRelease'
import { ViewerScreen } from '#/media/ViewerScreen'
import { useStepBack } from '#/navigation/history/useStepBack'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { MediaViewerContent } from './MediaViewerContent'

/** Where the lists are from which items are opened, by the start of their names. */
const LISTS = [
  ['personal-', '/personal'],
  ['search-', '/community/search'],
  ['works-wall', '/works-wall'],
  ['', '/community'],
] as const

/** One item of a list over the whole window: a picture, or a clip with those that follow it. */
export default function MediaViewerPage() {
  const locale = useLocale()
  const [query] = useSearchParams()
  const source = query.get('source') ?? ''
  const [, list] = LISTS.find(([start]) => source.startsWith(start))!
  const stepBack = useStepBack(inAppPath(query.get('backTo')) ?? localePath(locale, list))
  const leave = () => {
    releaseVideosInMediaViewer()
    stepBack()
  }
  // Before the first painting: nothing beneath plays or loads on.
  useLayoutEffect(() => {
    releaseVideosInMainContent({ bumpListEpoch: false })
    return releaseVideosInMediaViewer
  }, [])
  return (
    <ViewerScreen label="Media viewer" onClose={leave}>
      <BrowserOnly>
        <MediaViewerContent onBack={leave} />
      </BrowserOnly>
    </ViewerScreen>
  )
}
