import { BrowserOnly } from '#/ui/BrowserOnly'
import { ScreenState } from '#/ui/states/ScreenState'
import { ShortVideoTabs } from './tabs/ShortVideoTabs'
import { VideoAds } from './VideoAds'

export default function ShortVideoPage() {
  return (
    <>
      <BrowserOnly fallback={<ScreenState is="loading" />}>
        <ShortVideoTabs />
      </BrowserOnly>
      <VideoAds withOpening />
    </>
  )
}
