import { useState } from 'react'
import { formatUrl } from '#/core/addresses/formatUrl'
import styles from './GroupChatAvatar.module.css'

interface Props {
  name: string
  avatarUrl?: string | null
  /** In pixels. */
  size?: number
  className?: string
  onClick?: () => void
}

/** A group's or member's picture; the first letter of the name where there is none. */
export function GroupChatAvatar({ name, avatarUrl, size = 40, className = '', onClick }: Props) {
  const [failed, setFailed] = useState('')
  const letter = [...name.trim()][0]?.toUpperCase() ?? 'M'
  const shared = {
    className: `${styles.avatar} ${className}`,
    style: { width: size, height: size, fontSize: Math.max(12, Math.round(size * 0.4)) },
    children:
      avatarUrl && avatarUrl !== failed ? (
        // A big group has thousands.
        <img
          src={formatUrl(avatarUrl)}
          alt=""
          loading="lazy"
          onError={() => setFailed(avatarUrl)}
        />
      ) : (
        letter
      ),
  }
  return onClick ? (
    <button type="button" aria-label={name} onClick={onClick} {...shared} />
  ) : (
    <span aria-hidden {...shared} />
  )
}
