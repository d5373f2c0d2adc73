import { useState } from 'react'
import { useLocation, useOutlet } from 'react-router'
import { isToolListAppRoute } from '#/navigation/appPaths'
import styles from './ToolListLayout.module.css'

/**
 * Keeps the tool list as it was behind the screens that are opened from it, so that the way back
 * finds its tab, its pages and its place. Who starts at such a screen does without the list.
 */
export function ToolListLayout() {
  const outlet = useOutlet()
  const isList = isToolListAppRoute(useLocation().pathname)
  const [list, setList] = useState(isList ? outlet : null)
  if (isList && outlet !== list) setList(outlet)
  return (
    <div className={styles.layout}>
      <div className={`${styles.layer} ${isList ? '' : styles.behind}`} inert={!isList}>
        {list}
      </div>
      {!isList && <div className={styles.layer}>{outlet}</div>}
    </div>
  )
}
