import type { ReactNode } from 'react'
import { lazyPiece, type LoadPiece } from '#/core/lazyPiece'

/**
 * For what opens over a page. Stands in `WhenFirst`, which tells people when the code does not come;
 * the next opening asks for it again.
 */
export const lazyLayer = <Props extends object>(load: LoadPiece<Props>, placeholder?: ReactNode) =>
  lazyPiece(load, ({ error }) => {
    if (error) throw error
    return placeholder
  })
