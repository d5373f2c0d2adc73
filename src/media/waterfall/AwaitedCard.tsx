import { useRef, type CSSProperties } from 'react'
import { useNearScreen } from '#/media/lazy/useNearScreen'
import { KvSpin } from '#/ui/states/KvSpin'
import styles from './AdaptiveWebWaterfallN.module.css'

/** In the gap that a card leaves until its size is known. Unseen, a turning sign would keep the page drawing. */
export function AwaitedCard({ place }: { place: CSSProperties }) {
  const box = useRef<HTMLDivElement>(null)
  const isSeen = useNearScreen(box, { watch: true, threshold: 0 })
  return (
    <div ref={box} className={styles.awaited} style={place}>
      {isSeen && <KvSpin size={24} className={styles.spin} />}
    </div>
  )
}
