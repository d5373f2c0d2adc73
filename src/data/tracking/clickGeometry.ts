import { percentage } from './webSdk'

/** What is read of a mouse or pointer event. */
export type ClickPoint = Partial<Pick<MouseEvent, 'clientX' | 'clientY' | 'pageX' | 'pageY'>>

export interface ClickGeometry {
  /** Where in the document. */
  click_coordinates_x: number
  click_coordinates_y: number
  /** Where in the window. */
  click_x_percent: number
  click_y_percent: number
  /** Of the device; -1 when it does not tell. */
  screen_width: number
  screen_height: number
}

const sizes = (width: number, height: number, unknown: number) =>
  width > 0 && height > 0 ? [Math.round(width), Math.round(height)] : [unknown, unknown]

/** Where a click was; figures that the caller gives take precedence. */
export function resolveClickGeometry(
  event?: ClickPoint | null,
  given: Partial<ClickGeometry> = {},
): ClickGeometry {
  const { clientX = 0, clientY = 0 } = event ?? {}
  const { pageX = clientX, pageY = clientY } = event ?? {}
  const [screenWidth, screenHeight] = sizes(window.screen.width, window.screen.height, -1)
  const [width, height] = sizes(window.innerWidth, window.innerHeight, 1)
  const pick = (name: keyof ClickGeometry, found: number) =>
    Number.isFinite(given[name]) ? given[name]! : found
  return {
    click_coordinates_x: Math.round(pick('click_coordinates_x', pageX)),
    click_coordinates_y: Math.round(pick('click_coordinates_y', pageY)),
    click_x_percent: percentage(pick('click_x_percent', (clientX / width!) * 100)),
    click_y_percent: percentage(pick('click_y_percent', (clientY / height!) * 100)),
    screen_width: Math.round(pick('screen_width', screenWidth!)),
    screen_height: Math.round(pick('screen_height', screenHeight!)),
  }
}
