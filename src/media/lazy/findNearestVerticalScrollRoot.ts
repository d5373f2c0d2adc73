const scrolls = (value: string) => value === 'auto' || value === 'scroll'

function isMarkedAsScroller({ classList }: Element): boolean {
  const has = (axis: string) =>
    classList.contains(`overflow-${axis}auto`) || classList.contains(`overflow-${axis}scroll`)
  return has('y-') || (has('') && !has('x-'))
}

/**
 * The container that scrolls an element up and down, null for the window. The classes are a promise:
 * they count even while the content is still too short to scroll.
 */
export function findNearestVerticalScrollRoot(element?: Element | null): Element | null {
  for (let parent = element?.parentElement; parent; parent = parent.parentElement) {
    if (isMarkedAsScroller(parent)) return parent
    // In this order: asking for styles is slow while anything on the page is animated.
    const overflows = parent.scrollHeight > parent.clientHeight + 1
    if (overflows && scrolls(getComputedStyle(parent).overflowY)) return parent
  }
  return null
}
