import { lazyPiece, type LoadPiece, type Meanwhile } from '#/core/lazyPiece'
import { ScreenState } from './ScreenState'

const State = ({ error, askAgain }: Meanwhile) =>
  error ? <ScreenState is="error" onRetry={askAgain} /> : <ScreenState is="loading" />

/** For one view of several under a header: when its code does not come, it says so in its place. */
export const lazyView = <Props extends object>(load: LoadPiece<Props>) => lazyPiece(load, State)
