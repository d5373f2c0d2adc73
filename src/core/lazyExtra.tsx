import { useEffect, useState, type ReactNode } from 'react'
import { useLocation } from 'react-router'
import { lazyPiece, type LoadPiece, type Meanwhile } from './lazyPiece'

const LONGEST_PAUSE_S = 60

/**
 * For what a page can do without: while the code does not come, only the placeholder stands there. It
 * is asked for again after growing pauses and on the next page, without a word.
 */
export const lazyExtra = <Props extends object>(load: LoadPiece<Props>, placeholder?: ReactNode) =>
  lazyPiece(load, (late) => (
    <>
      {placeholder}
      {late.error && <AskLater {...late} />}
    </>
  ))

function AskLater({ failures, askAgain }: Meanwhile) {
  const { pathname } = useLocation()
  const [failedOn] = useState(pathname)
  useEffect(() => {
    const pause = pathname === failedOn ? Math.min(2 ** failures, LONGEST_PAUSE_S) : 0
    const timer = setTimeout(askAgain, pause * 1000)
    return () => clearTimeout(timer)
  }, [pathname, failedOn, failures, askAgain])
  return null
}
