import { useEffectEvent, useLayoutEffect, type RefObject } from 'react'

/** Between a control and its list, and between that and what cuts it off, in px. */
const GAP = 8

/** Which part of the window an element can be seen in. */
function viewOf(element: HTMLElement) {
  const { offsetTop = 0, height = window.innerHeight } = window.visualViewport ?? {}
  let [top, bottom] = [offsetTop, offsetTop + height]
  for (let box = element.parentElement; box && box !== document.body; box = box.parentElement) {
    if (getComputedStyle(box).overflowY === 'visible') continue
    const edges = box.getBoundingClientRect()
    top = Math.max(top, edges.top)
    bottom = Math.min(bottom, edges.bottom)
  }
  return { top, bottom }
}

/** Below the control, or over it where it would be cut off and there is more room. */
function place(list: HTMLElement, control: HTMLElement) {
  const view = viewOf(control)
  const { top, bottom } = control.getBoundingClientRect()
  const above = top - view.top - 2 * GAP
  const below = view.bottom - bottom - 2 * GAP
  list.style.removeProperty('--room')
  const opensUp = list.offsetHeight > below && above > below
  list.style[opensUp ? 'bottom' : 'top'] = `calc(100% + ${GAP}px)`
  list.style[opensUp ? 'top' : 'bottom'] = 'auto'
  list.style.setProperty('--room', `${opensUp ? above : below}px`)
}

/**
 * For a list that hangs from a control, `whole` being the box around both. The list may keep to the
 * height of `--room`. A press elsewhere closes it.
 */
export function useDropdown(
  open: boolean,
  whole: RefObject<HTMLElement | null>,
  list: RefObject<HTMLElement | null>,
  onClose: () => void,
) {
  const close = useEffectEvent(onClose)

  useLayoutEffect(() => {
    if (!open) return
    const isIn = (box: HTMLElement | null, { target }: Event) => box!.contains(target as Node)
    const placeAgain = () => place(list.current!, whole.current!)
    const onPress = (event: Event) => !isIn(whole.current, event) && close()
    const onScroll = (event: Event) => !isIn(list.current, event) && placeAgain()
    placeAgain()
    document.addEventListener('pointerdown', onPress)
    // A phone's keyboard takes half of the window, and then the page moves, or what is seen of it.
    document.addEventListener('scroll', onScroll, true)
    window.visualViewport?.addEventListener('resize', placeAgain)
    window.visualViewport?.addEventListener('scroll', placeAgain)
    return () => {
      document.removeEventListener('pointerdown', onPress)
      document.removeEventListener('scroll', onScroll, true)
      window.visualViewport?.removeEventListener('resize', placeAgain)
      window.visualViewport?.removeEventListener('scroll', placeAgain)
    }
  }, [open, whole, list])
}
