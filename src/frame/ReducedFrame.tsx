import type { ReactNode } from 'react'
import { DocumentTitleSync } from './DocumentTitleSync'
import { OpenedFromPages } from './OpenedFromPages'
import styles from './ReducedFrame.module.css'

/** For signing in and for the download page: nothing around the page that leads away from it. */
export function ReducedFrame({ children }: { children: ReactNode }) {
  return (
    <>
      <DocumentTitleSync />
      <main className={styles.page}>
        {children}
        <OpenedFromPages />
      </main>
    </>
  )
}
