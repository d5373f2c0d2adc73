import { useLayoutEffect, useState, type RefObject } from 'react'
import { mediaThatFit } from './CommunityPostMedia'

/**
 * Measured once for a whole list: how many pictures its cards have room for, with this much beside
 * them.
 */
export function useMediaInRow(list: RefObject<Element | null>, besideMedia: number) {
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
  }, [list, besideMedia])
  return mediaInRow
}
