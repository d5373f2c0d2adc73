import { lazy, type ComponentType } from 'react'

/** For each failure, how to ask for the same code again. */
const fresh = new WeakMap<object, () => void>()

export const askAgain = (error: object) => fresh.get(error)?.()

interface Code<Props> {
  default: ComponentType<Props>
}

/** Browsers remember that a file did not come and never ask for it again, but for a new address. */
function importAnew<Props>(error: object, attempt: number): Promise<Code<Props>> | undefined {
  const [address] = /https?:\/\/[^\s?]+\.js/.exec(String(error)) ?? []
  return address ? import(/* @vite-ignore */ `${address}?again=${attempt}`) : undefined
}

/**
 * Like React's `lazy`, for what opens over a page. Stands in `WhenFirst`, which tells people when the
 * code does not come and asks for it again.
 */
export function lazyLayer<Props extends object>(
  load: () => Promise<Code<Props>>,
): ComponentType<Props> {
  let attempt = 0
  const start = (ask: () => Promise<Code<Props>>) =>
    lazy(() =>
      ask().catch((error: object) => {
        fresh.set(error, () => {
          Layer = start(() => importAnew<Props>(error, ++attempt) ?? load())
        })
        throw error
      }),
    ) as unknown as ComponentType<Props>
  let Layer = start(load)
  return function LateLayer(props: Props) {
    return <Layer {...props} />
  }
}
