/*
 * Turns a text into a QR picture: an effect loads the generator, has it draw and stores the
 * resulting address in state, which the render shows. Any change of text or options starts a new
 * drawing and makes the one before it stale.
 */
import { useEffect, useState, type ReactNode } from 'react'
import { importAnew } from '#/core/missingCode'
import { untilDone } from '#/core/requests/untilDone'
import styles from './QrCodeImage.module.css'

interface Props {
  value: string
  /** Width of the generated picture in px. */
  resolution?: number
  margin?: number
  errorCorrectionLevel?: 'L' | 'M' | 'Q' | 'H'
  className?: string
  alt?: string
  /** Stands in for the spinner while there is no picture. */
  placeholder?: ReactNode
}

/** The generator loads with the first code that is shown. */
export function QrCodeImage({
  value,
  resolution = 240,
  margin = 0,
  errorCorrectionLevel = 'M',
  className = '',
  alt = '二维码',
  placeholder,
}: Props) {
  const text = value.trim()
  const [picture, setPicture] = useState('')

  useEffect(() => {
    if (!text) return
    let current = true
    // Counts the attempts of this effect: the first import is passed 0, the next one 1.
    let failures = 0
    const draw = async () => {
      const code = await importAnew(() => import('./drawQrCode'), failures++).catch(() => null)
      if (!code) return false
      const options = { width: resolution, margin, errorCorrectionLevel }
      // A failed drawing gives "", which brings the placeholder or spinner back; it still counts
      // as done, unlike a failed import.
      const address = await code.default(text, options).catch(() => '')
      // A slow older drawing would otherwise replace the picture of a newer text.
      if (current) setPicture(address)
      return true
    }
    void untilDone(draw, () => current)
    return () => {
      current = false
    }
  }, [text, resolution, margin, errorCorrectionLevel])

  // The state keeps its picture when the text is emptied, so the text is tested too.
  if (text && picture) return <img src={picture} alt={alt} className={className} />
  if (placeholder !== undefined) return placeholder
  return (
    <span className={`${styles.waiting} ${className}`}>
      <span className={styles.ring} />
    </span>
  )
}
