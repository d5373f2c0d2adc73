import { useState } from 'react'
import { AdLocationCode } from '#/data/ads/useAdSlotContent'
import { useAdStore } from '#/data/ads/useAdStore'
import { usePageCovered } from '#/navigation/pageCover'
import { PopupAdModal } from './PopupAdModal'

const CLIPS_BETWEEN = 5

/** An ad after every few clips that people have moved on by. */
export default function VideoScrollInterstitialAd() {
  const due = useAdStore((ads) => Math.floor(ads.videoScrollCount / CLIPS_BETWEEN))
  const [seen, setSeen] = useState(due)
  // What is moved on by above a covered page is the viewer's, which has an ad of its own.
  if (usePageCovered() && seen !== due) setSeen(due)
  return (
    due > seen && (
      <PopupAdModal
        placement={AdLocationCode.PLAY_MOVIE_AD}
        seconds={5}
        onClose={() => setSeen(due)}
      />
    )
  )
}
