import { useEffect, useMemo, useRef, useState } from 'react'
import { Link } from 'react-router'
import { AdaptiveWebWaterfallN } from '#/media/waterfall/AdaptiveWebWaterfallN'
import { ListMediaCard, type ListMediaItem } from '#/media/list-card/ListMediaCard'
import { LIST_WATERFALL_GAP } from '#/media/list-card/listCardStyles'
import { clips, faces, pictures } from './manifest'

const TOTAL = 500
const PAGE = 20

/** Pictures, clips with and without a cover, and what goes wrong in real lists. */
function card(index: number): ListMediaItem {
  const id = index + 1
  const { file: avatar, name: nickname } = faces[index % faces.length]!
  const common = {
    id,
    author: { id: 1000 + (index % faces.length), nickname, avatar: `/media/${avatar}` },
    likesCount: (index * 7919) % 20_000,
  }
  const clip = clips[index % clips.length]!
  const picture = pictures[(index * 7) % pictures.length]!
  const clipFile = { fileURL: `/media/${clip.file}?n=${id}`, mimeType: 'video/webm' }
  switch (index % 50) {
    case 11:
      return { ...common, title: 'Still being processed', status: 'transcoding' }
    case 17:
      return { ...common, title: 'No media', mediaFiles: [] }
    case 23:
      return { ...common, title: 'Gone', mediaFiles: [{ fileURL: `/media/gone-${id}.webp` }] }
    case 29:
      return { ...common, title: 'Sound', mediaFiles: [{ fileURL: '/media/a.mp3' }] }
  }
  if (index % 5 === 1) return { ...common, title: clip.title, mediaFiles: [clipFile] }
  if (index % 3 === 2) {
    const coverURL = `/media/${clip.cover}?n=${id}`
    return { ...common, title: clip.title, mediaFiles: [{ ...clipFile, coverURL }] }
  }
  const fileURL = `/media/${picture.file}?n=${id}`
  return { ...common, title: picture.title, mediaFiles: [{ fileURL }] }
}

export function CardList() {
  const [count, setCount] = useState(PAGE)
  const end = useRef<HTMLDivElement>(null)
  const [all] = useState(() => Array.from({ length: TOTAL }, (_, index) => card(index)))
  const items = useMemo(() => all.slice(0, count), [all, count])

  useEffect(() => {
    const observer = new IntersectionObserver(
      ([entry]) => entry!.isIntersecting && setCount((now) => Math.min(now + PAGE, TOTAL)),
      { root: end.current!.closest('main'), rootMargin: '1200px 0px' },
    )
    observer.observe(end.current!)
    return () => observer.disconnect()
  }, [count])

  return (
    <>
      <nav style={{ display: 'flex', gap: 16, height: 40 }}>
        <Link to="/en/tabs">Tabs</Link>
      </nav>
      <AdaptiveWebWaterfallN items={items} gap={LIST_WATERFALL_GAP}>
        {({ item, onItemReady }) => (
          <ListMediaCard
            item={item}
            onItemReady={onItemReady}
            noCoverLabel="No cover"
            videoLabel="Video"
            imageLabel="Image"
            transcodingReviewingLabel="Under review..."
            onOpenItem={open}
          />
        )}
      </AdaptiveWebWaterfallN>
      <div ref={end} style={{ height: 1 }} />
    </>
  )
}

const open = (id: string) => {
  document.title = `Opened ${id}`
}
