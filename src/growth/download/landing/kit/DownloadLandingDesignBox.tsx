/*
 * Turns a rect in design pixels into percentages of the canvas, so boxes scale with it. It must be
 * rendered inside a canvas, whose size comes from `useDesign`.
 */
import type { CSSProperties, ReactNode } from 'react'
import { useDesign } from './DownloadLandingDesignCanvas'

/** A place on the canvas, in the design's own pixels; `aspect` is width by height and goes before `h`. */
export interface DesignRect {
  x: number
  y: number
  w: number
  h?: number
  aspect?: number
}

interface Props {
  rect: DesignRect
  zIndex?: number
  className?: string
  style?: CSSProperties
  children?: ReactNode
}

const share = (part: number, whole: number) => `${(part / whole) * 100}%`

export function DownloadLandingDesignBox({ rect, zIndex, className, style, children }: Props) {
  const { width, height } = useDesign('DownloadLandingDesignBox').canvas
  const h = rect.aspect ? rect.w / rect.aspect : rect.h
  // On a canvas 1920 wide, `x: 45` gives about 2.34%. Without `h` or `aspect` the content sets the
  // height. `style` is spread later and can override these.
  const place: CSSProperties = {
    position: 'absolute',
    left: share(rect.x, width),
    top: share(rect.y, height),
    width: share(rect.w, width),
    height: h && share(h, height),
    zIndex,
  }
  return (
    <div className={className} style={{ ...place, ...style }}>
      {children}
    </div>
  )
}
