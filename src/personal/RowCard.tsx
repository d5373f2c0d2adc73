import type { ComponentProps } from 'react'
import styles from './RowCard.module.css'

/** Rows that belong together, with a line between each two. */
export const RowCard = (props: ComponentProps<'div'>) => <div {...props} className={styles.card} />
