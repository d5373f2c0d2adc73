/*
 * Draws the picture that `resolveUserAvatar` picks and, when the browser reports that it did not
 * load, the letter picture instead.
 */
import { useMemo, useState, type ImgHTMLAttributes } from 'react'
import { createCharacterAvatar, resolveUserAvatar } from './userDisplay'
import styles from './UserAvatar.module.css'

interface Props extends Omit<ImgHTMLAttributes<HTMLImageElement>, 'src'> {
  src?: string | null
  name?: string | null
}

/** A person's picture; a letter picture of the name where there is none or it does not load. */
export function UserAvatar({ src, name, alt, className = '', onError, ...others }: Props) {
  const source = useMemo(() => resolveUserAvatar(src, name), [src, name])
  // The address that failed, not a flag, so that a failure counts for that address alone.
  const [failed, setFailed] = useState('')
  // A new source clears the old failure, so going from a to b and back to a tries a again.
  if (failed && failed !== source) setFailed('')
  const shown = useMemo(
    () => (failed === source ? createCharacterAvatar(name) : source),
    [failed, source, name],
  )
  return (
    <img
      {...others}
      className={`${styles.avatar} ${className}`}
      src={shown}
      alt={alt ?? name ?? ''}
      onError={(event) => {
        setFailed(source)
        onError?.(event)
      }}
    />
  )
}
