import { followTouch } from '#/ui/followTouch'

const GLIDE_MS = 300
/** Below this the finger has not said yet where it wants to go. */
const UNDECIDED_PX = 2
const LEAST_DRAG_PX = 80
const LEAST_DRAG_SHARE = 0.22
/** A flick this fast, in px per ms, turns the page however short it is. */
const FLING_SPEED = 0.3
const WHEEL_PAUSE_MS = 150
/** What a mouse wheel scrolls by at least. */
const NOTCH_PX = 100

/** Every slide is as tall as the list, which holds nothing else. */
const slideHeight = (list: HTMLElement) => list.scrollHeight / (list.childElementCount || 1)

export const slideTop = (list: HTMLElement, place: number) => place * slideHeight(list)

/** The place of the slide that is nearest the middle of the list. */
export const slideInView = (list: HTMLElement) =>
  Math.round(list.scrollTop / (slideHeight(list) || 1))

/** Long words in a slide scroll by themselves, and turn no page. */
export function isInScroller(target: EventTarget | null, list: HTMLElement) {
  const area = target instanceof Element ? target.closest('.overflow-y-auto') : null
  return (
    area !== null && area !== list && list.contains(area) && area.scrollHeight > area.clientHeight
  )
}

interface Callbacks {
  /** The list has begun to move by script or finger: what is in view says nothing until it rests. */
  onStart: () => void
  /** The finger has let go for another slide. */
  onChoose: (place: number) => void
  onSettled: () => void
}

/** Moves a list of slides by exactly one: after the finger, and on from where that lets go. */
export function createSlideMotion(list: HTMLElement, { onStart, onChoose, onSettled }: Callbacks) {
  let frame = 0
  /** Where the list is on its way to. */
  let goal: number | null = null

  function begin() {
    cancelAnimationFrame(frame)
    goal = null
    // Snapping would pull the list out of the hand.
    list.style.scrollSnapType = 'none'
    onStart()
  }
  function end() {
    goal = null
    list.style.scrollSnapType = ''
    onSettled()
  }

  /** Brings a slide into view in an even motion; from further away it is there at once. */
  function glideTo(place: number) {
    begin()
    goal = place
    const from = list.scrollTop
    const way = slideTop(list, place) - from
    const isThere = Math.abs(way) < 1
    const isFar = Math.abs(way) > slideHeight(list) * 1.5
    const startedAt = performance.now()
    const step = (now: number) => {
      const share = isThere || isFar ? 1 : Math.min(1, Math.max(0, now - startedAt) / GLIDE_MS)
      list.scrollTop = from + way * share
      if (share < 1) frame = requestAnimationFrame(step)
      else end()
    }
    step(startedAt)
  }

  /** Touch screens turn the pages through this; wheels and scroll bars move the list themselves. */
  function followFinger(): () => void {
    let start: { x: number; y: number; scrollTop: number; height: number; place: number } | null =
      null
    let isVertical: boolean | null = null
    let last = { y: 0, time: 0 }
    let speed = 0

    const onStart = ({ touches, timeStamp, target }: TouchEvent) => {
      const [finger] = touches
      // A second finger ends the swipe; the list must not stay between two slides.
      if (start && isVertical) glideTo(start.place)
      start = null
      if (!finger || touches.length > 1 || isInScroller(target, list)) return
      const { clientX: x, clientY: y } = finger
      // Who swipes again before the list rests means the slide after the one that is coming.
      // Measured once: on the way, each look at the page would make the browser lay it out anew.
      start = {
        ...{ x, y, scrollTop: list.scrollTop, height: slideHeight(list) },
        place: goal ?? slideInView(list),
      }
      isVertical = null
      last = { y, time: timeStamp }
      speed = 0
    }

    const onMove = (event: TouchEvent) => {
      const [finger] = event.touches
      if (!start || !finger || event.touches.length > 1) return
      const [dx, dy] = [finger.clientX - start.x, finger.clientY - start.y]
      if (isVertical === null) {
        if (Math.max(Math.abs(dx), Math.abs(dy)) < UNDECIDED_PX) return
        isVertical = Math.abs(dy) >= Math.abs(dx)
        if (isVertical) begin()
      }
      // A sideways swipe belongs to the page around the list.
      if (!isVertical) return
      if (event.cancelable) event.preventDefault()
      const { clientY: y } = finger
      if (event.timeStamp > last.time) speed = (y - last.y) / (event.timeStamp - last.time)
      last = { y, time: event.timeStamp }
      const [top, bottom] = [(start.place - 1) * start.height, (start.place + 1) * start.height]
      list.scrollTop = Math.min(bottom, Math.max(top, start.scrollTop - dy))
    }

    const onEnd = ({ changedTouches }: TouchEvent) => {
      if (!start || !isVertical) return
      const { place, y, height } = start
      start = null
      const moved = (changedTouches[0]?.clientY ?? y) - y
      const isUp = moved < 0
      const isFar = Math.abs(moved) >= Math.max(LEAST_DRAG_PX, LEAST_DRAG_SHARE * height)
      // Who turns back at the end stays.
      const turns = (speed === 0 || speed < 0 === isUp) && (isFar || Math.abs(speed) >= FLING_SPEED)
      const wanted = turns ? place + (isUp ? 1 : -1) : place
      const target = Math.min(list.childElementCount - 1, Math.max(0, wanted))
      if (target !== place) onChoose(target)
      glideTo(target)
    }

    const { touchAction } = list.style
    list.style.touchAction = 'none'
    const stop = followTouch(list, { onStart, onMove, onEnd })
    return () => {
      list.style.touchAction = touchAction
      stop()
    }
  }

  /** A notch of the wheel or a push on the touchpad turns one page, however far it would scroll. */
  function followWheel(onTurn: (step: number) => void): () => void {
    let last = { time: -Infinity, push: 0 }
    const onWheel = (event: WheelEvent) => {
      if (isInScroller(event.target, list)) return
      // Asked for the unit first, Firefox counts a wheel in lines; in pixels its notches are smaller.
      const isWheel = event.deltaMode !== WheelEvent.DOM_DELTA_PIXEL
      if (event.ctrlKey || Math.abs(event.deltaX) > Math.abs(event.deltaY)) return
      event.preventDefault()
      const push = Math.abs(event.deltaY)
      // A touchpad goes on rolling for a while, ever more weakly; a wheel keeps its strength.
      const isNew =
        event.timeStamp - last.time > WHEEL_PAUSE_MS ||
        (push >= last.push && (isWheel || push >= NOTCH_PX))
      last = { time: event.timeStamp, push }
      if (isNew && goal === null && push) onTurn(Math.sign(event.deltaY))
    }
    list.addEventListener('wheel', onWheel, { passive: false })
    return () => list.removeEventListener('wheel', onWheel)
  }

  return { glideTo, followFinger, followWheel, stop: () => cancelAnimationFrame(frame) }
}

export type SlideMotion = ReturnType<typeof createSlideMotion>
