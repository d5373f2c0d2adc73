import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useUIStore } from '#/core/useUIStore'
import { useAdStore } from '#/data/ads/useAdStore'
import { useSplashStands } from '#/data/ads/useSplashIsOver'
import { playVideoWithAutoplayFallback } from '#/media/release/videoElement'
import type { ShortVideoFeedItem } from '#/short-video/feed/shortVideoItem'
import { getVideoElementId } from './shortVideoRules'
import {
  createSlideMotion,
  isInScroller,
  slideInView,
  slideTop,
  type SlideMotion,
} from './slideMotion'
import { toggleClip } from './toggleClip'
import { useCoarsePointer } from './useCoarsePointer'

interface Options {
  /** At least one; more may be added at the end. */
  items: ShortVideoFeedItem[]
  /** The slide to open with; the first one where the list lacks it. */
  startId?: string | null
  /** False while the pager is out of view: then it holds no clips at all. */
  isActive?: boolean
  /** Tells the clips of lists apart that can be in the page together. */
  videoElementIdPrefix?: string
  /** Where a clip goes on, in seconds; asked whenever one is ready to be moved. */
  startTimeOf?: (id: string) => number | undefined
  /** Somebody has moved, or tried to at the end of the list. */
  onMove?: () => void
}

const STEPS: Partial<Record<string, number>> = {
  ArrowDown: 1,
  PageDown: 1,
  ArrowUp: -1,
  PageUp: -1,
}

/** A key that means the list, not a field, a slider or a dialog over it. */
const isMeantForList = (target: EventTarget | null, list: HTMLElement) =>
  !(target instanceof Element) ||
  (!target.closest('input, textarea, select, [role="slider"]') &&
    !isInScroller(target, list) &&
    (target.closest('[role="dialog"]')?.contains(list) ?? true))

/** The rules of every vertical player: one slide is active, and only it plays. Draw it with `SlidePager`. */
export function useSlidePager({
  items,
  startId,
  isActive = true,
  videoElementIdPrefix,
  startTimeOf,
  onMove,
}: Options) {
  const [list, setList] = useState<HTMLDivElement | null>(null)
  const [activeId, setActiveId] = useState(
    () => (items.find(({ id }) => id === startId) ?? items[0])?.id ?? '',
  )
  const [lastPlace, setLastPlace] = useState(0)
  const found = items.findIndex(({ id }) => id === activeId)
  // Once a post is deleted, the next one stands in its place.
  const place = found < 0 ? Math.max(0, Math.min(lastPlace, items.length - 1)) : found
  if (place !== lastPlace) setLastPlace(place)
  if (found < 0 && items[place]) setActiveId(items[place].id)
  const elementIdOf = (id: string) => getVideoElementId(id, videoElementIdPrefix)
  const videoOf = (id: string) =>
    document.getElementById(elementIdOf(id)) as HTMLVideoElement | null

  const motion = useRef<SlideMotion>(null)
  const isMoving = useRef(false)
  const isHeld = useRef(false)

  const activate = useEffectEvent((next: number) => {
    const item = items[next]
    if (!item || item.id === activeId) return
    isHeld.current = false
    setActiveId(item.id)
  })
  const settle = useEffectEvent(() => {
    isMoving.current = false
    if (list) activate(slideInView(list))
    onMove?.()
  })
  const align = useEffectEvent(() => {
    if (list && !isMoving.current) list.scrollTop = slideTop(list, place)
  })

  useEffect(() => {
    if (!list) return
    motion.current = createSlideMotion(list, {
      onStart: () => {
        isMoving.current = true
      },
      onChoose: (next) => activate(next),
      onSettled: () => settle(),
    })
    const onScroll = () => {
      if (!isMoving.current) activate(slideInView(list))
    }
    list.addEventListener('scroll', onScroll, { passive: true })
    // It reports the first size as well: that brings the start slide into view.
    const observer = new ResizeObserver(() => align())
    observer.observe(list)
    return () => {
      motion.current?.stop()
      list.removeEventListener('scroll', onScroll)
      observer.disconnect()
    }
  }, [list])

  const isCoarse = useCoarsePointer()
  const turn = useEffectEvent((step: number) => show(place + step))
  useEffect(() => {
    if (!list) return
    const stopFinger = isCoarse ? motion.current?.followFinger() : undefined
    const stopWheel = motion.current?.followWheel((step) => turn(step))
    return () => {
      stopFinger?.()
      stopWheel?.()
    }
  }, [list, isCoarse])

  // The active clip starts by itself as soon as it can; all others fall silent.
  useEffect(() => {
    for (const video of list?.querySelectorAll('video') ?? []) {
      if (video.id !== getVideoElementId(activeId, videoElementIdPrefix)) video.pause()
    }
  }, [list, activeId, videoElementIdPrefix])

  const counted = useRef(place)
  useEffect(() => {
    if (place > counted.current) useAdStore.getState().recordVideoScroll(place - counted.current)
    counted.current = place
  }, [place])

  /** Makes a slide the active one and brings it into view. */
  function show(next: number) {
    if (!items[next]) return onMove?.()
    setActiveId(items[next].id)
    isHeld.current = false
    motion.current?.glideTo(next)
  }
  function press(id: string, act: (video: HTMLVideoElement) => void) {
    const video = videoOf(id)
    if (!video) return
    act(video)
    isHeld.current = video.paused
  }
  const onKeyDown = useEffectEvent((event: KeyboardEvent) => {
    const step = STEPS[event.key]
    if (!step || event.defaultPrevented || !list || !isMeantForList(event.target, list)) return
    event.preventDefault()
    turn(step)
  })
  const goOn = useEffectEvent(() => {
    const video = videoOf(activeId)
    if (!document.hidden && video?.paused && !isHeld.current) {
      void playVideoWithAutoplayFallback(video)
    }
  })
  useEffect(() => {
    if (!isActive) return
    const [key, visible] = [(event: KeyboardEvent) => onKeyDown(event), () => goOn()]
    window.addEventListener('keydown', key)
    // Phones stop a clip while they are locked.
    document.addEventListener('visibilitychange', visible)
    return () => {
      window.removeEventListener('keydown', key)
      document.removeEventListener('visibilitychange', visible)
    }
  }, [isActive])

  // No clip plays behind the sign-in form or the splash ad, not even one that loads only then.
  const isSigningIn = useUIStore((ui) => ui.isLoginModalOpen || ui.isLoginPromptDrawerOpen)
  const isBehind = useSplashStands() || isSigningIn
  const rest = useEffectEvent(() => videoOf(activeId)?.pause())
  useEffect(() => {
    if (!list) return
    const onPlay = ({ target }: Event) => {
      if (isBehind) rest()
      // Started by a tap, the big button or the browser: in any case it is no longer held.
      else if (!(target as HTMLVideoElement).paused) isHeld.current = false
    }
    list.addEventListener('play', onPlay, true)
    if (isBehind) rest()
    return () => {
      list.removeEventListener('play', onPlay, true)
      if (isBehind) goOn()
    }
  }, [list, isBehind])

  return {
    items,
    isActive,
    activeId,
    activeItem: items[place],
    place,
    setList,
    elementIdOf,
    show: (id: string) => show(items.findIndex((item) => item.id === id)),
    /** How far a clip has been watched, in seconds. */
    timeOf: (id: string) => videoOf(id)?.currentTime ?? 0,
    /** What a tap on the clip does. */
    toggle: (id: string) => press(id, toggleClip),
    /** What the pause button does: it never gives the clip its sound instead. */
    pause: (id: string) => press(id, (video) => (video.paused ? toggleClip(video) : video.pause())),
    /** A clip knows its length and can be moved. */
    prepare: (id: string, video: HTMLVideoElement) => {
      const time = startTimeOf?.(id)
      if (!time) return
      const end = Number.isFinite(video.duration) ? Math.max(0, video.duration - 0.05) : time
      video.currentTime = Math.min(time, end)
    },
  }
}

export type SlidePagerState = ReturnType<typeof useSlidePager>
