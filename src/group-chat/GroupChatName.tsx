import type { ElementType, ReactNode } from 'react'
import styles from './GroupChatName.module.css'

interface Props {
  name: string
  officialLabel: string
  isOfficial?: boolean
  as?: ElementType
  nameClassName?: string
  /** Left out where the name needs the room. */
  suffix?: ReactNode
}

/** A group's name with the badge of official groups. */
export function GroupChatName(props: Props) {
  const { name, officialLabel, isOfficial = false, as: Name = 'span', suffix } = props
  const { nameClassName = styles.text } = props
  const named = (
    <span className={styles.row}>
      <Name className={`${styles.name} ${isOfficial ? styles.official : ''} ${nameClassName}`}>
        {name}
      </Name>
      {isOfficial && <span className={styles.badge}>{officialLabel}</span>}
    </span>
  )
  if (!suffix) return named
  return (
    <span className={styles.line}>
      {named}
      {suffix}
    </span>
  )
}
