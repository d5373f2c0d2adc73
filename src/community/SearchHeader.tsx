import type { ReactNode } from 'react'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import styles from './SearchHeader.module.css'

/** The bar of a page that begins with a search; the page says in `--column` how wide it is itself. */
export const SearchHeader = ({ locale, children }: { locale: string; children: ReactNode }) => (
  <MobilePageHeader locale={locale} className={styles.header}>
    {children}
  </MobilePageHeader>
)
