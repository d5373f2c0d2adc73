/** How long a press rests before it lifts what lies under it. */
const REORDER_HOLD_MS = 380
/** A finger that travels further than this, on either axis, scrolls or has changed its mind. */
const REORDER_MOVE_TOLERANCE_PX = 6

export interface Press {
  id: string
  pointerId: number
  /** Where it began, in the window. */
  x: number
  y: number
  /** What was pressed, at that moment. */
  box: DOMRect
}

interface Answers {
  lift: (press: Press) => void
  move: (press: Press, event: PointerEvent) => void
  /** Also when the system takes the pointer away, for a call for instance. */
  drop: (press: Press, event: PointerEvent) => void
}

/** A press that holds still lifts something, and from then on drags it. One drag at a time. */
export function followHeldPointer({ lift, move, drop }: Answers) {
  let pending: Press | null = null
  let dragged: Press | null = null
  let hold: ReturnType<typeof setTimeout> | undefined

  const listen = () => {
    window.addEventListener('pointermove', onMove)
    window.addEventListener('pointerup', onEnd)
    window.addEventListener('pointercancel', onEnd)
  }
  const rest = () => {
    window.removeEventListener('pointermove', onMove)
    window.removeEventListener('pointerup', onEnd)
    window.removeEventListener('pointercancel', onEnd)
  }
  const giveUp = () => {
    clearTimeout(hold)
    pending = null
    if (!dragged) rest()
  }

  function onMove(event: PointerEvent) {
    if (event.pointerId === dragged?.pointerId) {
      event.preventDefault()
      move(dragged, event)
    } else if (event.pointerId === pending?.pointerId) {
      const way = Math.max(Math.abs(event.clientX - pending.x), Math.abs(event.clientY - pending.y))
      if (way > REORDER_MOVE_TOLERANCE_PX) giveUp()
    }
  }
  function onEnd(event: PointerEvent) {
    if (event.pointerId === dragged?.pointerId) {
      const last = dragged
      dragged = null
      giveUp()
      drop(last, event)
    } else if (event.pointerId === pending?.pointerId) {
      giveUp()
    }
  }

  return {
    isDragging: () => dragged !== null,
    /** A newer press takes the place of one that still rests, and in the end of a running drag. */
    press(press: Press) {
      clearTimeout(hold)
      pending = press
      listen()
      hold = setTimeout(() => {
        pending = null
        dragged = press
        lift(press)
      }, REORDER_HOLD_MS)
    },
    stop() {
      dragged = null
      giveUp()
    },
  }
}
