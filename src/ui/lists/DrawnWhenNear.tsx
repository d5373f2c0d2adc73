import { useEffect, useRef, useState, type ReactNode } from 'react'

interface Props {
  /** What it was high when it was last seen, on an earlier visit; it is drawn at once without. */
  height?: number
  children: ReactNode
}

/**
 * A place in a long list. What belongs there is drawn only within some screens of the visible area;
 * else the place is kept free, so that hundreds of items cost a phone no more than a dozen.
 */
export function DrawnWhenNear({ height, children }: Props) {
  const place = useRef<HTMLDivElement>(null)
  const [keptFree, setKeptFree] = useState(height || undefined)
  useEffect(() => {
    const element = place.current!
    const observer = new IntersectionObserver(
      (entries) => {
        if (entries[entries.length - 1]!.isIntersecting) setKeptFree(undefined)
        // A list in a hidden tab has no heights, and stays as it is.
        else if (element.offsetHeight) setKeptFree(element.offsetHeight)
      },
      { root: element.closest('.overflow-y-auto'), rootMargin: '1600px 0px' },
    )
    observer.observe(element)
    return () => observer.disconnect()
  }, [])
  return (
    <div ref={place} style={{ height: keptFree }}>
      {keptFree === undefined && children}
    </div>
  )
}
