import type { ReactNode } from 'react'
import { useTexts } from '#/core/language/texts'
import InfoTipButton from '#/ui/layers/InfoTipButton'
import styles from './FieldTitle.module.css'

export interface Tip {
  /** Explains the field behind a small mark; without it there is no mark. */
  tip?: string
  /** Heading of the explanation. */
  tipTitle?: string
}

interface Props extends Tip {
  title: string
  /** The control that a press on the title goes to. */
  htmlFor?: string
  /** For controls that are named by the title without being one element. */
  id?: string
  /** What stands at the right end of the row. */
  children?: ReactNode
}

export function FieldTip({ title, tip, tipTitle }: Tip & { title: string }) {
  const t = useTexts('components.aiTools')
  return <InfoTipButton tip={tip} title={tipTitle} label={`${title} ${t('infoSuffix')}`} />
}

export function FieldTitle({ title, tip, tipTitle, htmlFor, id, children }: Props) {
  const Title = htmlFor ? 'label' : 'span'
  return (
    <div className={styles.row}>
      <span className={styles.start}>
        <Title id={id} htmlFor={htmlFor} className={styles.title}>
          {title}
        </Title>
        {tip && <FieldTip title={title} tip={tip} tipTitle={tipTitle} />}
      </span>
      {children !== undefined && <span className={styles.end}>{children}</span>}
    </div>
  )
}
