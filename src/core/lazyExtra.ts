import { lazy, type ComponentType } from 'react'

/** Like React's `lazy`, for what a page can do without: if the code does not come, it draws nothing. */
export const lazyExtra = <Props extends object>(
  load: () => Promise<{ default: ComponentType<Props> }>,
) => lazy(() => load().catch(() => ({ default: (() => null) as ComponentType<Props> })))
