import { useEffect, useRef, type ReactNode } from 'react'
import { AppNavLink } from '#/navigation/AppNavLink'
import { prefetchScreen } from '#/navigation/prefetch/screenPrefetch'
import styles from './SidebarNavRow.module.css'

interface Props {
  label: string
  icon?: ReactNode
  /** An in-app address. */
  href?: string
  /** An outside address, opened in a new window. */
  externalHref?: string
  /** A main destination: taller, and fetched as soon as it is shown. */
  main?: boolean
  isSelected?: boolean
  onNavigate?: () => void
}

const HOVER_MS = 90

export function SidebarNavRow({ label, icon, main = false, isSelected = false, ...props }: Props) {
  const { href, externalHref, onNavigate } = props
  const hover = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(hover.current), [])

  const look = {
    className: `${styles.row} ${main ? styles.main : ''}`,
    // A folded sidebar shows the icons alone.
    title: label,
    'data-sidebar-nav-row': true,
    'data-selected': isSelected,
    children: (
      <>
        <span className={styles.icon}>{icon ?? <i className={styles.dot} />}</span>
        <span className={styles.label}>{label}</span>
      </>
    ),
  }
  if (externalHref) {
    return (
      <a
        {...look}
        href={externalHref}
        target="_blank"
        rel="noopener noreferrer"
        onClick={onNavigate}
      />
    )
  }
  return (
    <AppNavLink
      {...look}
      href={href ?? ''}
      prefetch={main}
      aria-current={isSelected ? 'page' : undefined}
      onNavigate={onNavigate}
      onPointerEnter={() => {
        if (main || isSelected) return
        clearTimeout(hover.current)
        hover.current = setTimeout(() => prefetchScreen(href ?? ''), HOVER_MS)
      }}
    />
  )
}
