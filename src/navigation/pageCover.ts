import { createContext, useContext } from 'react'

/** Whether another screen lies over the page that reads it. */
export const PageCover = createContext(false)

/**
 * A page that lies under a viewer stays mounted as it was: while this is true it writes no address
 * and plays nothing.
 */
export const usePageCovered = () => useContext(PageCover)
