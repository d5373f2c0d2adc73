import { ChevronDown } from 'lucide-react'
import { useId, type ReactNode } from 'react'
import { FieldTip, type Tip } from './FieldTitle'
import styles from './CollapsibleSettingsSection.module.css'

interface Props extends Tip {
  title: string
  expanded: boolean
  onExpandedChange: (expanded: boolean) => void
  children: ReactNode
  className?: string
  contentClassName?: string
}

/** A box that folds away what it holds; folded widgets stay mounted and keep what they know. */
export function CollapsibleSettingsSection({
  title,
  expanded,
  onExpandedChange,
  children,
  className = '',
  contentClassName = '',
  tip,
  tipTitle,
}: Props) {
  const contentId = useId()
  return (
    <section className={`${styles.section} ${className}`}>
      <div className={styles.header}>
        {/* It covers the whole row; the tip stands above it. */}
        <button
          type="button"
          className={styles.toggle}
          aria-expanded={expanded}
          aria-controls={contentId}
          onClick={() => onExpandedChange(!expanded)}
        >
          {title}
        </button>
        {tip && (
          <span className={styles.tip}>
            <FieldTip title={title} tip={tip} tipTitle={tipTitle} />
          </span>
        )}
        <ChevronDown size={18} aria-hidden className={styles.chevron} />
      </div>
      <div
        id={contentId}
        hidden={!expanded}
        className={`${expanded ? styles.content : ''} ${contentClassName}`}
      >
        {children}
      </div>
    </section>
  )
}
