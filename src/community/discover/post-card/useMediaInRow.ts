import { useLayoutEffect, useRef, useState } from 'react'
import { mediaThatFit } from './CommunityPostMedia'

/**
 * Measured once for a whole list: how many pictures its cards have room for, with this much beside
 * them.
 */
export function useMediaInRow(besideMedia: number) {
  const list = useRef<HTMLDivElement>(null)
  const [mediaInRow, setMediaInRow] = useState(3)
  useLayoutEffect(() => {
    const measure = () => {
      const width = list.current!.clientWidth
      // A hidden list has none, and keeps what it shows.
      if (width) setMediaInRow(mediaThatFit(width - besideMedia))
    }
    measure()
    const observer = new ResizeObserver(measure)
    observer.observe(list.current!)
    return () => observer.disconnect()
  }, [besideMedia])
  return [list, mediaInRow] as const
}
