import { useSearchParams } from 'react-router'
import { inAppPath } from '#/core/addresses/safeAddresses'
import { localePath, useLocale } from '#/core/language/locale'
import { MEDIA_VIEWER_ROOT_ATTR } from '#/media/release/mediaRelease'
import { useStepBack } from '#/navigation/history/useStepBack'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { ScreenState } from '#/ui/states/ScreenState'
import { ShortVideoFeed } from './ShortVideoFeed'
import { VideoAds } from './VideoAds'
import { ViewerBackButton } from './ViewerBackButton'
import styles from './ShortDramaViewerPage.module.css'

/** A series over the whole window, episode by episode. */
export default function ShortDramaViewerPage() {
  const locale = useLocale()
  const [query] = useSearchParams()
  const leave = useStepBack(inAppPath(query.get('backTo')) ?? localePath(locale, '/short-video'))
  return (
    <div
      role="dialog"
      aria-modal
      aria-label="Short drama viewer"
      className={styles.viewer}
      {...{ [MEDIA_VIEWER_ROOT_ATTR]: '' }}
    >
      <BrowserOnly fallback={<ScreenState is="loading" />}>
        <ShortVideoFeed />
      </BrowserOnly>
      <VideoAds />
      <ViewerBackButton onClick={leave} />
    </div>
  )
}
