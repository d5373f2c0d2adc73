import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { useTexts } from '#/core/language/texts'
import { BpMediaDisplay } from '#/media/picture/BpMediaDisplay'
import { useLeaving, useReturn } from '#/navigation/handoff/useReturn'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import styles from './PictureCarousel.module.css'

const PicturePreview = lazyLayer(() => import('./PicturePreview'))

interface Props {
  /** What they belong to: who steps back to that finds the picture in view again. */
  id: string
  pictures: string[]
}

/** Pictures side by side, one per width; a tap shows them closely. */
export function PictureCarousel({ id, pictures }: Props) {
  const t = useTexts('components.media')
  const strip = useRef<HTMLDivElement>(null)
  const left = useReturn<{ picture: number }>(`pictures of ${id}`)
  const [place, setPlace] = useState(left?.picture ?? 0)
  const [zoomed, setZoomed] = useState<number | null>(null)
  const last = pictures.length - 1
  const current = Math.min(place, last)

  useLeaving(`pictures of ${id}`, () => ({ picture: place }))

  const width = useRef(0)
  const stay = useEffectEvent(() => {
    const box = strip.current!
    width.current = box.clientWidth
    box.scrollLeft = current * box.clientWidth
  })
  // It tells the first size as well, and again when the record brings more pictures than one.
  useLayoutEffect(() => {
    const observer = new ResizeObserver(() => stay())
    observer.observe(strip.current!)
    return () => observer.disconnect()
  }, [last])

  const onScroll = () => {
    const { scrollLeft, clientWidth } = strip.current!
    // A tablet that is turned moves the pictures as well, which nobody has asked for.
    if (last > 0 && clientWidth && clientWidth === width.current) {
      setPlace(Math.min(last, Math.max(0, Math.round(scrollLeft / clientWidth))))
    }
  }
  const turnTo = (next: number) => {
    const { clientWidth } = strip.current!
    strip.current!.scrollTo({ left: next * clientWidth, behavior: 'smooth' })
    setPlace(next)
  }

  return (
    <div className={styles.carousel}>
      <div ref={strip} className={styles.strip} onScroll={onScroll}>
        {pictures.map((url, at) => (
          <div key={url} className={styles.slide}>
            <BpMediaDisplay
              type="image"
              src={url}
              autoresize={false}
              objectFit="contain"
              imageLoading={at === current ? 'eager' : 'lazy'}
              showMediaChrome={false}
              mediaClassName={styles.picture}
            />
            <button
              type="button"
              className={styles.zoom}
              aria-label={`${t('image')} ${at + 1}`}
              onClick={() => setZoomed(at)}
            />
          </div>
        ))}
      </div>
      {last > 0 && (
        <>
          <p className={styles.count}>
            {current + 1}/{pictures.length}
          </p>
          <div className={styles.dots}>
            {pictures.map((url, at) => (
              <button
                key={url}
                type="button"
                className={styles.dot}
                aria-label={`image ${at + 1}`}
                aria-current={at === current}
                onClick={() => turnTo(at)}
              />
            ))}
          </div>
        </>
      )}
      <WhenFirst wanted={zoomed !== null} onClose={() => setZoomed(null)}>
        {zoomed !== null && (
          <PicturePreview pictures={pictures} start={zoomed} onClose={() => setZoomed(null)} />
        )}
      </WhenFirst>
    </div>
  )
}
