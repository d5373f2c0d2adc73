function scrollContainerOf(element: Element): Element | null {
  let parent = element.parentElement
  while (parent && parent !== document.body) {
    const { overflowY } = getComputedStyle(parent)
    if (/auto|scroll|overlay/.test(overflowY) && parent.scrollHeight > parent.clientHeight) {
      return parent
    }
    parent = parent.parentElement
  }
  return null
}

/**
 * Where a person stands after another tab was chosen. Content that scrolls by itself starts at its
 * top, or stays where it was with `retainLocation`. Under a sticky strip the page around it moves:
 * until the content starts right below the strip, or to its very top with `retainLocation`.
 */
export function scrollAfterTabChange(
  strip: Element,
  content: Element,
  { sticky, retainLocation }: { sticky: boolean; retainLocation: boolean },
) {
  if (!sticky) {
    if (!retainLocation) content.scrollTo({ top: 0 })
    return
  }
  const container = scrollContainerOf(content)
  const scroller = container ?? document.scrollingElement ?? document.documentElement
  if (retainLocation) {
    scroller.scrollTo({ top: 0 })
    return
  }
  const stripBottom =
    (parseFloat(getComputedStyle(strip).top) || 0) + strip.getBoundingClientRect().height
  const containerTop = container?.getBoundingClientRect().top ?? 0
  const distance = content.getBoundingClientRect().top - (containerTop + stripBottom)
  scroller.scrollTo({ top: Math.max(0, scroller.scrollTop + distance) })
}
