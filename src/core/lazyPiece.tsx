import { useCallback, useLayoutEffect, useState, type ComponentType } from 'react'
import { importAnew } from './missingCode'

export type LoadPiece<Props> = () => Promise<{ default: ComponentType<Props> }>

/** What is known while a piece is not there. */
export interface Meanwhile {
  error?: object
  /** How often its code was asked for in vain. */
  failures: number
  askAgain: () => void
}

/**
 * A component whose code comes when it is first drawn, or ahead of that with `fetch`. Until then
 * `Instead` stands in its place and says what happens when the code does not come. Unlike React's
 * `lazy` it can be asked for again, and shows at once: what follows a `Suspense` fallback waits 0.3 s.
 */
export function lazyPiece<Props extends object>(
  load: LoadPiece<Props>,
  Instead: ComponentType<Meanwhile>,
) {
  let Piece: ComponentType<Props> | undefined
  let request: Promise<void> | undefined
  let failures = 0

  const fetch = () =>
    (request ??= importAnew(load, failures).then(
      (code) => void (Piece = code.default),
      (error: object) => {
        request = undefined
        failures++
        throw error
      },
    ))

  function LazyPiece(props: Props) {
    const [outcome, setOutcome] = useState<{ error?: object }>()
    const ask = useCallback(() => {
      setOutcome(undefined)
      fetch().then(
        () => setOutcome({}),
        (error: object) => setOutcome({ error }),
      )
    }, [])
    const isThere = Piece !== undefined
    useLayoutEffect(() => {
      if (!isThere) ask()
    }, [isThere, ask])
    return Piece ? (
      <Piece {...props} />
    ) : (
      <Instead error={outcome?.error} failures={failures} askAgain={ask} />
    )
  }
  return Object.assign(LazyPiece, { fetch })
}
