/** About which of its items a list shows right now; `inside` is any element in what scrolls. */
export function placeInView(inside: Element | null, count: number) {
  const scroller = inside?.closest('.overflow-y-auto')
  if (!scroller) return 0
  const { scrollTop, clientHeight, scrollHeight } = scroller
  return Math.floor((count * (scrollTop + clientHeight / 2)) / scrollHeight)
}
