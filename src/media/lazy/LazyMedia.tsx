import { useCallback, useEffect, useRef, useState, type CSSProperties } from 'react'
import { formatUrl } from '#/core/addresses/formatUrl'
import { guessMediaTypeByUrl, type MediaKind } from '#/core/mediaTypes'
import { KvSpin } from '#/ui/states/KvSpin'
import { detectMediaTypeByUrl } from '#/media/picture/detectMediaTypeByUrl'
import { LazyVideo } from './LazyVideo'
import { useEarlyPictureSize } from '#/media/picture/useEarlyPictureSize'
import { useMediaAspectPadding } from '#/media/picture/useMediaAspectPadding'
import { useNearScreen } from './useNearScreen'
import styles from './LazyMedia.module.css'

interface Props {
  src?: string
  /** Found out from the address, else from its server, unless given. */
  mediaType?: MediaKind
  /** A badge in the corner. */
  label?: string
  /** Gives the box its size and shape. */
  className?: string
  objectFit?: 'cover' | 'contain'
  /** A video plays while it is on the screen; off, its first frame serves as a picture. */
  autoPlay?: boolean
  /** The caller's list is being scrolled: nothing starts or stops meanwhile. */
  isScrolling?: boolean
  loop?: boolean
  /** Kept free, in px, until the media's shape is known. */
  loadingHeight?: number
  maxImageRetries?: number
  onLoad?: () => void
}

/** A box whose picture, video or sound exists only while it is near the screen. */
export function LazyMedia(props: Props) {
  const url = formatUrl(props.src)
  return <MediaBox key={url} {...props} url={url} />
}

function MediaBox({
  url,
  label,
  className = '',
  objectFit = 'cover',
  ...props
}: Props & { url: string }) {
  const box = useRef<HTMLDivElement>(null)
  const near = useNearScreen(box, { watch: Boolean(url), rootMargin: '480px 0px' })
  const kind = useMediaKind(url, near, props.mediaType)
  const { paddingBottom, isSized, isTooLate, applyAspectRatio } = useMediaAspectPadding(true, url)

  // Every return to the screen brings a new element, which loads again.
  const [outcome, setOutcome] = useState<'loaded' | 'failed'>()
  if (outcome && !near) setOutcome(undefined)
  const loading = Boolean(url) && !outcome && kind !== 'unknown'
  const onFailed = useCallback(() => setOutcome('failed'), [])
  const onReady = () => {
    setOutcome('loaded')
    props.onLoad?.()
  }

  const reserved = props.loadingHeight ?? 300
  // People see the box before its shape is known: it stays as it is now.
  const [finalPlace, setFinalPlace] = useState<CSSProperties>()
  const isOpenByItself = near && outcome === 'loaded'
  if (isTooLate && !finalPlace) setFinalPlace(isOpenByItself ? {} : { height: reserved })
  const place = isSized
    ? ({ '--shape': 100 / paddingBottom } as CSSProperties)
    : { minHeight: reserved }
  return (
    <div
      ref={box}
      className={`${styles.box} ${className}`}
      // Without its media nothing else holds the box open.
      style={finalPlace ?? (isOpenByItself ? undefined : place)}
      data-unsized={(loading && !isSized) || undefined}
    >
      {near && kind === 'image' && (
        <LazyImage
          url={url}
          objectFit={objectFit}
          maxRetries={props.maxImageRetries ?? 0}
          onSize={applyAspectRatio}
          onReady={onReady}
          onFailed={onFailed}
        />
      )}
      {near && kind === 'video' && (
        <LazyVideo
          box={box}
          url={url}
          objectFit={objectFit}
          autoPlay={props.autoPlay ?? true}
          isScrolling={props.isScrolling ?? false}
          loop={props.loop ?? true}
          onSize={applyAspectRatio}
          onReady={onReady}
          onFailed={onFailed}
        />
      )}
      {near && kind === 'audio' && (
        <audio src={url} className={styles.media} onLoadedData={onReady} onError={onFailed} />
      )}
      {near && kind === 'unknown' && <div className={styles.unknown}>资源识别失败</div>}
      {near && loading && (
        <div className={styles.loading}>
          <KvSpin size={24} />
        </div>
      )}
      {label && <span className={styles.label}>{label}</span>}
    </div>
  )
}

function useMediaKind(url: string, near: boolean, given?: MediaKind) {
  const [detected, setDetected] = useState<MediaKind | 'unknown'>()
  const guess = given ?? guessMediaTypeByUrl(url)
  const mustAsk = near && guess === 'unknown' && !detected
  useEffect(() => {
    if (!mustAsk) return
    const asking = new AbortController()
    void detectMediaTypeByUrl(url, { signal: asking.signal }).then((kind) => {
      if (!asking.signal.aborted) setDetected(kind)
    })
    return () => asking.abort()
  }, [mustAsk, url])
  return guess === 'unknown' ? detected : guess
}

interface ImageProps {
  url: string
  objectFit: 'cover' | 'contain'
  maxRetries: number
  onSize: (width: number, height: number) => void
  onReady: () => void
  onFailed: () => void
}

function LazyImage({ url, objectFit, maxRetries, onSize, onReady, onFailed }: ImageProps) {
  const [retries, setRetries] = useState(0)
  const [isBroken, setBroken] = useState(false)
  const sizeEarly = useEarlyPictureSize(onSize)
  // The empty box looks better than the browser's sign for a picture that is missing.
  if (isBroken) return null
  return (
    <img
      key={retries}
      ref={sizeEarly}
      src={retries ? `${url}${url.includes('?') ? '&' : '?'}_retry=${retries}` : url}
      alt="cover"
      decoding="async"
      className={styles.media}
      style={{ objectFit }}
      onLoad={({ currentTarget }) => {
        onSize(currentTarget.naturalWidth, currentTarget.naturalHeight)
        onReady()
      }}
      onError={() => {
        if (retries < maxRetries) return setRetries(retries + 1)
        setBroken(true)
        onFailed()
      }}
    />
  )
}
