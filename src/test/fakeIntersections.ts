import { act } from '@testing-library/react'
import { vi } from 'vitest'

interface Entry {
  target: Element
  isIntersecting: boolean
  intersectionRatio: number
}

/**
 * Replaces the observer of what is in view. As in a browser, every new observation reports at
 * once, and what has happened since the last report comes together: `await show(element)` brings an
 * element into view, `await show(element, false)` out of it.
 */
export function fakeIntersections() {
  const inView = new Set<Element>()
  const observers = new Set<FakeObserver>()

  class FakeObserver {
    /** What it watches, and what it last said about it. */
    elements = new Map<Element, boolean | undefined>()
    private news: Entry[] = []
    constructor(
      private report: (entries: Entry[]) => void,
      readonly options: IntersectionObserverInit = {},
    ) {
      observers.add(this)
    }
    observe(element: Element) {
      this.elements.set(element, undefined)
      this.tell(element)
    }
    unobserve(element: Element) {
      this.elements.delete(element)
    }
    disconnect() {
      this.elements.clear()
      observers.delete(this)
    }
    tell(target: Element) {
      const isIntersecting = inView.has(target)
      if (!this.elements.has(target) || this.elements.get(target) === isIntersecting) return
      this.elements.set(target, isIntersecting)
      this.news.push({ target, isIntersecting, intersectionRatio: Number(isIntersecting) })
      if (this.news.length === 1) queueMicrotask(() => this.flush())
    }
    private flush() {
      const entries = this.news.filter(({ target }) => this.elements.has(target))
      this.news = []
      if (entries.length) this.report(entries)
    }
  }
  vi.stubGlobal('IntersectionObserver', FakeObserver)

  return {
    show: (element: Element, visible = true) =>
      act(async () => {
        if (visible) inView.add(element)
        else inView.delete(element)
        for (const observer of [...observers]) observer.tell(element)
      }),
    /** The options of every observation that is running. */
    running: () => [...observers].map(({ options }) => options),
  }
}
