/*
 * Draws an icon in one flat colour: the picture at `src` serves as a CSS mask over a filled block,
 * so its own colours never show. The circle variant wraps the same icon.
 */
import styles from './ActionSvgIcon.module.css'

interface Props {
  /** A picture whose opaque parts give the shape. */
  src: string
  /** Liked, favourited: drawn in the accent colour. */
  active?: boolean
  className?: string
}

export function ActionSvgIcon({ src, active = false, className }: Props) {
  // The quotes from JSON.stringify keep spaces or brackets in the address from ending url() early.
  const mask = `url(${JSON.stringify(src)}) center / contain no-repeat`
  return (
    <span
      aria-hidden
      className={className || styles.icon}
      style={{
        display: 'block',
        background: active ? 'rgb(255, 35, 184)' : 'rgba(255, 255, 255, 0.95)',
        WebkitMask: mask,
        mask,
      }}
    />
  )
}

export function CircleActionIcon({ src, active }: Omit<Props, 'className'>) {
  return (
    <span aria-hidden className={styles.circle}>
      <ActionSvgIcon src={src} active={active} />
    </span>
  )
}
