/*
 * Draws the rows of routing facts in a panel that starts collapsed. The rows are a snapshot held
 * in state, as the routing data lives outside React and does not cause renders by itself. Window
 * events renew the snapshot whether the panel is open or not, and a timer does so as well while it
 * is open.
 */
import { useEffect, useState } from 'react'
import { DOMAIN_ROUTING_READY_EVENT } from '#/core/domainRouting/domainRouting'
import { DOMAIN_ROUTING_STORAGE_KEY } from '#/core/domainRouting/storedRouting'
import { settings } from '#/core/settings'
import { domainRoutingDebugRows } from './domainRoutingDebugRows'
import styles from './DomainRoutingDebugPanel.module.css'

const REFRESH_MS = 2000

export default function DomainRoutingDebugPanel() {
  // The function itself is passed, not its result, so React calls it for the first render alone.
  const [rows, setRows] = useState(domainRoutingDebugRows)
  const [open, setOpen] = useState(false)

  useEffect(() => {
    const refresh = () => setRows(domainRoutingDebugRows())
    const onStorage = ({ key }: StorageEvent) => {
      // The key is null when the whole storage was cleared, which concerns the routing entry too.
      // Browsers send this event for changes made by other documents, not by this one.
      if (!key || key === DOMAIN_ROUTING_STORAGE_KEY) refresh()
    }
    const events = [DOMAIN_ROUTING_READY_EVENT, 'online', 'offline']
    for (const event of events) window.addEventListener(event, refresh)
    window.addEventListener('storage', onStorage)
    return () => {
      for (const event of events) window.removeEventListener(event, refresh)
      window.removeEventListener('storage', onStorage)
    }
  }, [])

  useEffect(() => {
    // Polling catches changes that come without an event, and stops when the panel is collapsed or
    // unmounted.
    if (!open) return
    const timer = setInterval(() => setRows(domainRoutingDebugRows()), REFRESH_MS)
    return () => clearInterval(timer)
  }, [open])

  const toggle = (
    <button className={styles.toggle} aria-expanded={open} onClick={() => setOpen(!open)}>
      {open ? '收起' : '展开'}
    </button>
  )
  if (!open) {
    return (
      <aside className={styles.panel} aria-label="域名池调试">
        {toggle}
      </aside>
    )
  }
  return (
    <aside className={`${styles.panel} ${styles.open}`} aria-label="域名池调试">
      <header className={styles.header}>
        <h2>域名池调试</h2>
        <span className={settings.domainRouting ? styles.on : styles.off}>
          {settings.domainRouting ? '已开启' : '已关闭'}
        </span>
        {toggle}
      </header>
      <dl className={`${styles.rows} overflow-y-auto`}>
        {rows.map(([label, value]) => (
          <div key={label}>
            <dt>{label}</dt>
            <dd>{value}</dd>
          </div>
        ))}
      </dl>
    </aside>
  )
}
