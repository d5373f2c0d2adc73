import { useEffect, useEffectEvent, useState, type RefObject } from 'react'
import { useTexts } from '#/core/language/texts'
import { followTouch } from '#/ui/followTouch'
import { KvSpin } from '#/ui/states/KvSpin'
import styles from './PullToRefresh.module.css'

const RESISTANCE = 0.45
const FURTHEST_PX = 88
const RELEASE_PX = 60

interface Props {
  /** What scrolls; this stands first in it. */
  container: RefObject<HTMLElement | null>
  enabled: boolean
  onRefresh: () => Promise<unknown>
}

/** The band that a finger pulls out from under the top edge to load the page anew. */
export function PullToRefresh({ container, enabled, onRefresh }: Props) {
  const t = useTexts('creation.common')
  const [distance, setDistance] = useState(0)
  const [refreshing, setRefreshing] = useState(false)
  const refresh = useEffectEvent(onRefresh)

  const listens = enabled && !refreshing
  useEffect(() => {
    const element = container.current
    if (!listens || !element) return
    let start: number | null = null
    let pulled = 0
    const pull = (by: number) => setDistance((pulled = by))

    return followTouch(element, {
      onStart({ touches }) {
        start = element.scrollTop > 0 ? null : touches[0]!.clientY
      },
      onMove(event) {
        if (start === null || element.scrollTop > 0) return
        const travel = event.touches[0]!.clientY - start
        if (travel <= 0) {
          if (pulled) pull(0)
          return
        }
        pull(Math.min(RESISTANCE * travel, FURTHEST_PX))
        if (event.cancelable) event.preventDefault()
      },
      onEnd() {
        start = null
        if (!pulled) return
        if (pulled < RELEASE_PX) return pull(0)
        setRefreshing(true)
        void refresh().finally(() => {
          setRefreshing(false)
          setDistance(0)
        })
      },
    })
  }, [container, listens])

  const label = refreshing
    ? t('pullRefreshing')
    : t(distance >= RELEASE_PX ? 'pullRelease' : 'pullToRefresh')
  return (
    <div
      className={`${styles.band} ${distance ? '' : styles.closing}`}
      style={{ height: distance, opacity: distance || refreshing ? 1 : 0 }}
      aria-hidden={!refreshing}
    >
      {refreshing && <KvSpin size={16} />}
      {distance > 0 && label}
    </div>
  )
}
