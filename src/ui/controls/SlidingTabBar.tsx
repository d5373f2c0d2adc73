/*
 * Shows a strip of tabs and, if given a way to draw it, the pane of the active one. The caller
 * holds the active key: a click reports an id, and the new key coming back sets off all the rest.
 * Rendering derives the tab's place, the direction of the entry animation and the list of visited
 * panes from it; effects then scroll the strip and the content. With `keepAlive` the visited panes
 * stay mounted and hidden, otherwise only the active one exists.
 */
import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react'
import type { CSSProperties, ReactNode } from 'react'
import { moveFocusByArrow } from './moveFocusByArrow'
import { scrollAfterTabChange } from './scrollAfterTabChange'
import { useMouseDrag } from './useMouseDrag'
import styles from './SlidingTabBar.module.css'

interface SlidingTab {
  id: string
  label: ReactNode
  /** A red dot on the tab. */
  showBadge?: boolean
}

interface Props {
  tabs: SlidingTab[]
  activeKey: string
  /** Called by every click, on the active tab too. */
  onChange: (id: string) => void
  /** Without it the bar is a strip only. */
  renderContent?: (id: string) => ReactNode
  /** The strip stays at the top of what scrolls around it. */
  sticky?: boolean
  /** See `scrollAfterTabChange`. */
  retainLocation?: boolean
  /** Panes once visited stay mounted. */
  keepAlive?: boolean
  animationDurationMs?: number
  /** Brings the active tab to the strip's start, not only into view. */
  resetScrollToStartOnChange?: boolean
  enableMouseDragScroll?: boolean
  navClassName?: string
  tabClassName?: string
  activeTabClassName?: string
  inactiveTabClassName?: string
  indicatorClassName?: string
  contentWrapperClassName?: string
  contentWrapperStyle?: CSSProperties
  contentWrapperRef?: (element: HTMLDivElement | null) => void
  onContentScroll?: (scrollTop: number) => void
  contentClassName?: string
}

/**
 * Room in px kept free beside the active tab when the strip scrolls to it.
 */
const STRIP_PADDING = 16

export function SlidingTabBar({
  tabs,
  activeKey,
  onChange,
  renderContent,
  sticky = false,
  retainLocation = false,
  keepAlive = false,
  animationDurationMs = 320,
  resetScrollToStartOnChange = false,
  enableMouseDragScroll = false,
  navClassName = '',
  tabClassName = '',
  activeTabClassName = '',
  inactiveTabClassName = '',
  indicatorClassName = '',
  contentWrapperClassName = '',
  contentWrapperStyle,
  contentWrapperRef,
  onContentScroll,
  contentClassName = '',
}: Props) {
  const strip = useRef<HTMLDivElement>(null)
  const content = useRef<HTMLDivElement>(null)
  const mouseDrag = useMouseDrag(enableMouseDragScroll)

  // An unknown key gives -1, which becomes 0, so that one tab can still be reached with the Tab
  // key.
  const index = Math.max(
    0,
    tabs.findIndex(({ id }) => id === activeKey),
  )
  /** The tabs may come after the key that an address names. */
  const isActiveThere = tabs[index]?.id === activeKey
  // Holds the last place and the way it was reached: from 2 to 0 is "left". It is set while
  // rendering, so React renders again before the pane appears with an old direction. Storing the
  // new place along with it makes the next comparison equal and ends the repetition.
  const [way, setWay] = useState({ index, direction: 'right' })
  if (index !== way.index) setWay({ index, direction: index > way.index ? 'right' : 'left' })

  // Grows in the order of visits. The test for a key already there prevents duplicate panes and an
  // endless round of renders.
  const [visited, setVisited] = useState(activeKey ? [activeKey] : [])
  if (keepAlive && activeKey && !visited.includes(activeKey)) setVisited([...visited, activeKey])

  useEffect(() => {
    if (!isActiveThere) return
    const { children, scrollLeft, clientWidth } = strip.current!
    // The strip holds one child per tab in the order of `tabs`; any other element put among them
    // would make `index` point at the wrong one.
    const { offsetLeft, offsetWidth } = children[index] as HTMLElement
    const start = Math.max(0, offsetLeft - STRIP_PADDING)
    // The least scroll that shows the tab's right edge. Take a tab 80 wide at 300 in a strip 320
    // wide: start is 284 and end 76. From 0 the strip goes to 76, from 400 back to 284, and from
    // 100 it stays.
    const end = offsetLeft + offsetWidth + STRIP_PADDING - clientWidth
    // Otherwise no further than it takes to see it.
    const left = resetScrollToStartOnChange ? start : Math.min(start, Math.max(scrollLeft, end))
    if (left !== scrollLeft) strip.current!.scrollTo({ left, behavior: 'smooth' })
  }, [index, isActiveThere, resetScrollToStartOnChange])

  // A layout effect runs before the browser paints, so the new pane is not seen first at the old
  // scroll position.
  useLayoutEffect(() => {
    if (content.current) {
      scrollAfterTabChange(strip.current!, content.current, { sticky, retainLocation })
    }
  }, [activeKey, sticky, retainLocation])

  // One element serves two refs. The callback must stay the same between renders: whenever it
  // changes, React calls the old one with null and the new one with the element, so a
  // `contentWrapperRef` made anew in each render is called each time.
  const attachContent = useCallback(
    (element: HTMLDivElement | null) => {
      content.current = element
      contentWrapperRef?.(element)
    },
    [contentWrapperRef],
  )

  // The id as key ties state to a tab: kept panes survive as the list grows, and without
  // `keepAlive` a new key mounts a fresh pane. The animation class sits on the active pane only,
  // so a kept pane gets it again at its next visit.
  const pane = (id: string) => (
    <div
      key={id}
      className={`${contentClassName} ${id === activeKey ? `sliding-tab-enter-${way.direction}` : ''}`}
      style={
        id === activeKey ? { animationDuration: `${animationDurationMs}ms` } : { display: 'none' }
      }
      aria-hidden={id !== activeKey}
    >
      {renderContent?.(id)}
    </div>
  )

  return (
    <>
      <div
        {...mouseDrag}
        ref={strip}
        role="tablist"
        onKeyDown={moveFocusByArrow}
        className={[
          styles.strip,
          enableMouseDragScroll && styles.draggable,
          sticky && styles.sticky,
          navClassName,
        ]
          .filter(Boolean)
          .join(' ')}
      >
        {tabs.map(({ id, label, showBadge }, place) => {
          // Compares ids and not places: with an unknown key the first tab takes the Tab key's
          // stop but is not marked as selected.
          const active = id === activeKey
          const stateClassName = active ? activeTabClassName : inactiveTabClassName
          return (
            <div key={id} data-tab-id={id} role="presentation" className={styles.entry}>
              <button
                type="button"
                role="tab"
                aria-selected={active}
                // One stop for the Tab key, also when no tab is active.
                tabIndex={place === index ? 0 : -1}
                data-active={active}
                className={`${styles.tab} ${tabClassName} ${stateClassName}`}
                onClick={() => onChange(id)}
              >
                {label}
              </button>
              <span className={`${styles.indicator} ${indicatorClassName}`} />
              {showBadge && <span aria-hidden className={styles.badge} />}
            </div>
          )
        })}
      </div>
      {renderContent && (
        <div
          ref={attachContent}
          className={`${styles.content} ${sticky ? '' : 'overflow-y-auto'} ${contentWrapperClassName}`}
          style={contentWrapperStyle}
          onScroll={({ currentTarget }) => onContentScroll?.(currentTarget.scrollTop)}
        >
          {keepAlive ? visited.map(pane) : pane(activeKey)}
        </div>
      )}
    </>
  )
}
