import { Component, createRef, type ReactNode } from 'react'
import type { ReadingPlace } from '#/navigation/handoff/groupChatScrollHandoff'
import { rowsWithin } from './rowsWithin'
import styles from './RowsFromEnd.module.css'

/** Null at the end, where the list follows what is new. */
type Place = ReadingPlace | null

interface Props<Row extends object> {
  /** Oldest first. */
  rows: readonly Row[]
  keyOf: (row: Row) => string
  draw: (row: Row) => ReactNode
  /** A new last row that is always brought into view, wherever the reader is. */
  isOwn: (row: Row) => boolean
  /** Stands above the first row. */
  before?: ReactNode
  /** Where the list opens; a row that is no longer there counts as its end. */
  startAt: Place
  /** Told where the view is. */
  onScroll: (place: Place) => void
  /** The first row is in reach: time for older ones. */
  onTop: () => void
  areaRef: (area: HTMLElement | null) => void
}

/** This close to the end, the list follows new messages. */
const NEAR_END = 80
const NEAR_TOP = 24
/** A list that has not moved for so long stands still. */
const STILL_AFTER_MS = 150

/** What rows were high when they were last drawn, for as long as somebody holds them. */
const heights = new WeakMap<object, number>()
/** Before that: about what a short message takes. */
const UNSEEN = 80
const heightOf = (row: object) => heights.get(row) ?? UNSEEN
const heightOfAll = (rows: readonly object[]) => rows.reduce((sum, row) => sum + heightOf(row), 0)

/** Kept by their keys: what stands there stays, however high a row or a new one proves to be. */
interface Drawn {
  /** None while that is the oldest, whichever comes. */
  first?: string
  /** None while that is the newest. */
  last?: string
}

/** Until the screen is measured. */
const ROWS_AT_FIRST = 25

const topOf = (element: Element) => element.getBoundingClientRect().top

/**
 * A list that is read from its end, such as a chat. The browser lays it out from there (see the
 * styles), so that nothing in view moves when rows above it come, grow or go. Only the rows around
 * the view are drawn; for the others their room is kept free.
 */
export class RowsFromEnd<Row extends object> extends Component<Props<Row>, Drawn, Place> {
  override state = this.drawnAtFirst()
  private area = createRef<HTMLDivElement>()
  private list = createRef<HTMLDivElement>()
  /** Where the view was when it was last looked at, and how wide the rows were. */
  private place = this.props.startAt
  private width = 0
  private stillTimer: ReturnType<typeof setTimeout> | undefined
  private resizes = new ResizeObserver(() => {
    if (!this.area.current!.clientHeight) return
    this.forceUpdate()
    this.askForOlder()
  })

  /** Hidden it cannot keep its place: what comes meanwhile is laid out when it is seen again. */
  override shouldComponentUpdate() {
    return this.area.current!.getClientRects().length > 0
  }

  /** Measured: browsers disagree about what `scrollTop` counts in such a list. */
  private fromEnd() {
    const area = this.area.current!
    const content = area.firstElementChild!
    return content.getBoundingClientRect().bottom - area.getBoundingClientRect().bottom
  }
  private fromTop() {
    const { scrollHeight, clientHeight } = this.area.current!
    return scrollHeight - clientHeight - this.fromEnd()
  }

  private drawnAtFirst(): Drawn {
    const { rows, keyOf, startAt } = this.props
    const found = rows.findIndex((row) => keyOf(row) === startAt?.row)
    const start = found < 0 ? rows.length - ROWS_AT_FIRST : found
    const last = rows[start + ROWS_AT_FIRST]
    return { first: start > 0 ? keyOf(rows[start]!) : undefined, last: last && keyOf(last) }
  }

  private drawnRows = () => [...this.list.current!.children] as HTMLElement[]

  /** The first row in view stays there, whatever comes above and below and however wide all are. */
  private findPlace(): Place {
    if (this.fromEnd() <= NEAR_END) return null
    const edge = topOf(this.area.current!)
    // Of a row that shows nothing, no share can lie above.
    const drawn = this.drawnRows().filter(({ offsetHeight }) => offsetHeight > 0)
    const isInView = (row: Element) => row.getBoundingClientRect().bottom > edge
    const row = drawn.find(isInView) ?? drawn[drawn.length - 1]
    if (!row) return null
    const { top, height } = row.getBoundingClientRect()
    return { row: row.dataset.key!, passed: (edge - top) / height }
  }

  private goTo(place: Place) {
    const row = this.drawnRows().find(({ dataset }) => dataset.key === place?.row)
    if (!row) return
    const { top, height } = row.getBoundingClientRect()
    const area = this.area.current!
    area.scrollTop += top + place!.passed * height - topOf(area)
  }

  override componentDidMount() {
    this.props.areaRef(this.area.current)
    this.resizes.observe(this.area.current!)
    this.goTo(this.place)
    this.settle()
  }

  override componentWillUnmount() {
    clearTimeout(this.stillTimer)
    this.resizes.disconnect()
    this.props.areaRef(null)
  }

  /** Rows of another width, or hidden ones, no longer stand where they were left. */
  private isMoved = () => this.area.current!.offsetWidth !== this.width

  override getSnapshotBeforeUpdate() {
    return this.isMoved() ? this.place : this.findPlace()
  }

  override componentDidUpdate(before: Props<Row>, _: Drawn, place: Place) {
    const { rows, keyOf, isOwn } = this.props
    const newest = rows[rows.length - 1]
    const known = before.rows[before.rows.length - 1]
    const isNew = newest !== undefined && (!known || keyOf(newest) !== keyOf(known))
    if (isNew && (!place || isOwn(newest))) this.area.current!.scrollTop += this.fromEnd()
    else this.goTo(place)
    this.settle()
    if (rows !== before.rows) this.askForOlder()
  }

  private settle() {
    const { clientHeight, offsetWidth } = this.area.current!
    // A hidden list has no heights.
    if (!clientHeight) return
    this.width = offsetWidth
    const { rows, start } = this.drawn
    this.drawnRows().forEach((row, place) =>
      heights.set(rows[start + place]!, row.getBoundingClientRect().height),
    )
    this.followView()
    // Rows that have been measured move the view without a scroll.
    this.tellPlace()
  }

  /**
   * Draws other rows once the view comes near the end of those that are there. This comes to rest: only
   * rows that are measured for the first time can ask for more.
   */
  private followView() {
    const { rows, start, end } = this.drawn
    const { clientHeight } = this.area.current!
    if (!clientHeight || !rows.length) return
    const low = this.fromEnd()
    const around = (screens: number) =>
      rowsWithin(rows, heightOf, {
        low: Math.max(0, low - screens * clientHeight),
        high: low + (1 + screens) * clientHeight,
      })
    const needed = around(1)
    const isMissing = needed.start < start || needed.end > end
    const isAtEnd = low <= NEAR_END
    // Every message adds a row for whoever stays at the end.
    const isLong = around(4).start > start
    if (isMissing || isLong || isAtEnd !== (this.state.last === undefined)) {
      const { keyOf } = this.props
      const wanted = around(1.5)
      this.setState({
        first: wanted.start ? keyOf(rows[wanted.start]!) : undefined,
        last: isAtEnd ? undefined : keyOf(rows[wanted.end - 1]!),
      })
    }
  }

  /** Once the list stands still: rows that come in above a moving one can throw it past them. */
  private askForOlder() {
    clearTimeout(this.stillTimer)
    this.stillTimer = setTimeout(() => {
      if (this.area.current!.clientHeight && this.fromTop() <= NEAR_TOP) this.props.onTop()
    }, STILL_AFTER_MS)
  }

  private tellPlace() {
    this.place = this.findPlace()
    this.props.onScroll(this.place)
  }

  private onScroll = () => {
    if (this.isMoved()) return
    this.followView()
    this.tellPlace()
    this.askForOlder()
  }

  /** What stands there. The props can be ahead of it while the list is hidden. */
  private drawn = { rows: [] as readonly Row[], start: 0, end: 0 }

  override render() {
    const { rows, keyOf, draw, before } = this.props
    const { first, last } = this.state
    const placeOf = (key?: string) => rows.findIndex((row) => keyOf(row) === key)
    const start = Math.max(0, placeOf(first))
    const end = placeOf(last) + 1 || rows.length
    this.drawn = { rows, start, end }
    return (
      <div
        ref={this.area}
        className={`overflow-y-auto ${styles.area}`}
        onScroll={this.onScroll}
        tabIndex={0}
        data-group-chat-message-list
      >
        <div className={styles.content}>
          {before}
          <div style={{ height: heightOfAll(rows.slice(0, start)) }} />
          <div ref={this.list}>
            {rows.slice(start, end).map((row) => (
              <div key={keyOf(row)} data-key={keyOf(row)} className={styles.row}>
                {draw(row)}
              </div>
            ))}
          </div>
          <div style={{ height: heightOfAll(rows.slice(end)) }} />
        </div>
      </div>
    )
  }
}
