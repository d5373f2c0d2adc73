import type { ReactNode } from 'react'
import { latePiece, type LoadPiece } from '#/core/latePiece'

/**
 * For what opens over a page. Stands in `WhenFirst`, which tells people when the code does not come;
 * the next opening asks for it again.
 */
export const lazyLayer = <Props extends object>(load: LoadPiece<Props>, placeholder?: ReactNode) =>
  latePiece(load, ({ error }) => {
    if (error) throw error
    return placeholder
  })
