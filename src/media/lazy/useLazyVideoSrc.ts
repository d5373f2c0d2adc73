import type { RefObject } from 'react'
import { useNearScreen } from './useNearScreen'

interface Options {
  /** Off for pictures: they always may load. */
  enabled: boolean
  src: string
  targetRef: RefObject<Element | null>
  resetKey?: unknown
  rootMargin?: string
}

/** Whether a card may give its video a source now: only those close to the screen hold one. */
export function useLazyVideoSrc({ enabled, src, targetRef, ...options }: Options): boolean {
  const watch = enabled && Boolean(src)
  const near = useNearScreen(targetRef, { watch, rootMargin: '240px 0px', ...options })
  return !watch || near
}
