import styles from './KvSpin.module.css'

interface Props {
  /** Width and height in px. */
  size?: number
  spinning?: boolean
  className?: string
}

/** Decorative: screen readers are told by the text or the busy state beside it. */
export function KvSpin({ size = 20, spinning = true, className = '' }: Props) {
  return (
    <span
      className={`${styles.spin} ${spinning ? styles.turning : ''} ${className}`}
      style={{ width: size, height: size }}
      aria-hidden
    >
      <svg viewBox="0 0 24 24" fill="none" stroke="currentColor" strokeWidth="3">
        <circle cx="12" cy="12" r="10" opacity="0.25" />
        <path d="M12 2a10 10 0 0 1 10 10" strokeLinecap="round" />
      </svg>
    </span>
  )
}
