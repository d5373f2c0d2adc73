import { useLayoutEffect, useRef, type RefObject } from 'react'

const SLIDE = { duration: 180, easing: 'cubic-bezier(0.22, 1, 0.36, 1)' }

/** Tiles that make room slide to their new places; the lifted one is there already. */
export function useSlidingTiles(
  strip: RefObject<HTMLElement | null>,
  order: unknown,
  liftedId: string | undefined,
) {
  const places = useRef(new Map<string, number>())
  useLayoutEffect(() => {
    const before = places.current
    places.current = new Map()
    for (const tile of strip.current!.querySelectorAll<HTMLElement>('[data-segment-id]')) {
      const id = tile.dataset.segmentId!
      const way = (before.get(id) ?? tile.offsetLeft) - tile.offsetLeft
      places.current.set(id, tile.offsetLeft)
      if (way && id !== liftedId) slide(tile, way)
    }
  }, [strip, order, liftedId])
}

function slide(tile: HTMLElement, way: number) {
  if (window.matchMedia('(prefers-reduced-motion: reduce)').matches) return
  const animation = tile.animate([{ transform: `translateX(${way}px)` }, {}], SLIDE)
  // While it passes under the finger it is no place to drop something on.
  tile.style.pointerEvents = 'none'
  animation.onfinish = () => {
    tile.style.pointerEvents = ''
  }
}
