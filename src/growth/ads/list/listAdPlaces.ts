const FIRST = 2
const EVERY = 10

/** Above the third card and every tenth after it. */
export const shouldShowListAdAt = (index: number) => index >= FIRST && (index - FIRST) % EVERY === 0

/** Which ad stands at such a place, counted from 0. */
export const listAdOrdinalAt = (index: number) => (index - FIRST) / EVERY
