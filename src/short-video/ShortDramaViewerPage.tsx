import { useSearchParams } from 'react-router'
import { inAppPath } from '#/core/addresses/safeAddresses'
import { localePath, useLocale } from '#/core/language/locale'
import { ViewerScreen } from '#/media/ViewerScreen'
import { useStepBack } from '#/navigation/history/useStepBack'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { ScreenState } from '#/ui/states/ScreenState'
import { ShortVideoFeed } from './ShortVideoFeed'
import { VideoAds } from './VideoAds'
import { ViewerBackButton } from './ViewerBackButton'

/** A series over the whole window, episode by episode. */
export default function ShortDramaViewerPage() {
  const locale = useLocale()
  const [query] = useSearchParams()
  const leave = useStepBack(inAppPath(query.get('backTo')) ?? localePath(locale, '/short-video'))
  return (
    <ViewerScreen label="Short drama viewer" onClose={leave}>
      <BrowserOnly fallback={<ScreenState is="loading" />}>
        <ShortVideoFeed />
      </BrowserOnly>
      <VideoAds />
      <ViewerBackButton onClick={leave} />
    </ViewerScreen>
  )
}
