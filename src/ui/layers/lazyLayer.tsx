import { lazy, type ComponentType } from 'react'

/** For each failure, how to ask for the same code again. */
const fresh = new WeakMap<object, () => void>()

export const askAgain = (error: object) => fresh.get(error)?.()

/**
 * Like React's `lazy`, for what opens over a page. Stands in `WhenFirst`, which tells people when the
 * code does not come and asks for it again.
 */
export function lazyLayer<Props extends object>(
  load: () => Promise<{ default: ComponentType<Props> }>,
): ComponentType<Props> {
  const start = () =>
    lazy(() =>
      load().catch((error: object) => {
        fresh.set(error, () => {
          Layer = start()
        })
        throw error
      }),
    ) as unknown as ComponentType<Props>
  let Layer = start()
  return function LateLayer(props: Props) {
    return <Layer {...props} />
  }
}
