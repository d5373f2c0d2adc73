/*
 * Draws one picture with a label over it while it loads, in a box that either fills its parent or
 * takes the picture's shape and is square until that is known. The size can arrive twice, from
 * polling after the element is mounted and from the load event, and both feed the same function.
 */
import { memo, useState, type CSSProperties, type SyntheticEvent } from 'react'
import { formatUrl } from '#/core/addresses/formatUrl'
import { reportLoadError } from '#/media/release/mediaRelease'
import { useEarlyPictureSize } from './useEarlyPictureSize'
import { useMediaAspectPadding } from './useMediaAspectPadding'
import styles from './MediaLoadingImage.module.css'

interface Props {
  src: string
  objectFit: CSSProperties['objectFit']
  /** The box takes the picture's shape; else it fills its parent. */
  autoresize: boolean
  loadingLabel?: string
  loading: 'lazy' | 'eager'
  onLoad?: (event: SyntheticEvent<HTMLImageElement>) => void
  onError: () => void
}

/** One picture, loaded once: another source needs another instance. */
export const MediaLoadingImage = memo(function MediaLoadingImage(props: Props) {
  const url = formatUrl(props.src)
  // An address that formats to nothing draws no img, so no event would ever end the waiting.
  const [loading, setLoading] = useState(Boolean(url))
  const { paddingBottom, isSized, applyAspectRatio } = useMediaAspectPadding(props.autoresize, url)
  const sizeEarly = useEarlyPictureSize(applyAspectRatio)
  return (
    <div
      className={styles.box}
      data-unsized={(loading && !isSized) || undefined}
      style={props.autoresize ? { paddingBottom: `${paddingBottom}%` } : { height: '100%' }}
    >
      {url && (
        <img
          ref={sizeEarly}
          src={url}
          alt=""
          className={styles.image}
          style={{ objectFit: props.objectFit }}
          loading={props.loading}
          decoding="async"
          onLoad={(event) => {
            const { naturalWidth, naturalHeight } = event.currentTarget
            setLoading(false)
            // Also serves a picture that the early check has given up on; 400 by 200 gives a
            // padding of 50%.
            applyAspectRatio(naturalWidth, naturalHeight)
            props.onLoad?.(event)
          }}
          onError={({ currentTarget }) => {
            // The label goes at once, whenever the report below calls the owner.
            setLoading(false)
            reportLoadError(currentTarget, props.onError)
          }}
        />
      )}
      {loading && <div className={styles.loading}>{props.loadingLabel}</div>}
    </div>
  )
})
