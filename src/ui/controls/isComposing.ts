import type { KeyboardEvent } from 'react'

/** Enter that only takes over a word from an input method; Safari tells it by the key code alone. */
export const isComposing = ({ nativeEvent }: KeyboardEvent) =>
  nativeEvent.isComposing || nativeEvent.keyCode === 229
