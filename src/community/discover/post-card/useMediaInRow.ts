import { useLayoutEffect, useRef, useState } from 'react'
import { mediaThatFit } from './CommunityPostMedia'

/** Measured once for a whole list: how many pictures its cards, with this padding, have room for. */
export function useMediaInRow(cardPadding: number) {
  const list = useRef<HTMLDivElement>(null)
  const [mediaInRow, setMediaInRow] = useState(3)
  useLayoutEffect(() => {
    const measure = () => {
      const width = list.current!.clientWidth
      // A hidden list has none, and keeps what it shows.
      if (width) setMediaInRow(mediaThatFit(width - cardPadding))
    }
    measure()
    const observer = new ResizeObserver(measure)
    observer.observe(list.current!)
    return () => observer.disconnect()
  }, [cardPadding])
  return [list, mediaInRow] as const
}
