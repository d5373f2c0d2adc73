import { expect, test, vi } from 'vitest'
import { scrollAfterTabChange } from './scrollAfterTabChange'

const at = (element: Element, top: number, height = 0) =>
  vi.spyOn(element, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, top, 300, height))

/** A panel at 100 px, scrolled by 500 px, whose content begins at 40 px on the screen. */
function panel() {
  document.body.innerHTML =
    '<div style="overflow-y: auto"><nav style="top: -1px"></nav><main></main></div>'
  const [container, strip, content] = ['div', 'nav', 'main'].map((name) =>
    document.querySelector(name)!,
  ) as [Element, Element, Element]
  Object.defineProperty(container, 'scrollHeight', { value: 2000 })
  Object.defineProperty(container, 'clientHeight', { value: 400 })
  at(container, 100, 400)
  at(strip, 99, 44)
  at(content, 40)
  container.scrollTop = 500
  content.scrollTop = 70
  return { container, strip, content }
}

test.each([
  [{ sticky: false, retainLocation: false }, 500, 0],
  [{ sticky: false, retainLocation: true }, 500, 70],
  [{ sticky: true, retainLocation: true }, 0, 70],
  // The content's top comes to 143 px: right under the strip.
  [{ sticky: true, retainLocation: false }, 397, 70],
])('%j moves the panel to %i and the content to %i', (mode, outer, inner) => {
  const { container, strip, content } = panel()
  scrollAfterTabChange(strip, content, mode)
  expect([container.scrollTop, content.scrollTop]).toEqual([outer, inner])
})
