/*
 * Draws a landing-page button that runs a handler, with a waiting state of its own. The class and
 * the ordinary face come from LandingButtonFace; here they are only combined with a spinner and a
 * text while `loading` is set.
 */
import type { MouseEvent } from 'react'
import { KvSpin } from '#/ui/states/KvSpin'
import { LandingButtonFace, landingButtonClass, type LandingButtonLook } from './LandingButtonFace'
import { LandingPicture } from './LandingPicture'
import styles from './LandingActionButton.module.css'

interface Props extends LandingButtonLook {
  loading?: boolean
  loadingLabel?: string
  /** Also called while `disabled`, so that it can say why nothing happens. */
  onClick: (event: MouseEvent) => void
}

/**
 * `disabled` reaches just the class and `aria-disabled`, so such a button still calls `onClick`.
 * The native attribute follows `loading` alone, and that does stop presses.
 */
export function LandingActionButton({
  loading = false,
  loadingLabel = 'Loading...',
  onClick,
  ...look
}: Props) {
  // The lettering of a picture would show through what is said meanwhile.
  const drawn = loading ? { ...look, useImage: false } : look
  // While waiting, the picture is still rendered in a hidden span, so that it can load before the
  // button needs it.
  return (
    <button
      type="button"
      className={landingButtonClass(drawn)}
      title={look.label}
      aria-label={loading ? loadingLabel : look.label}
      aria-disabled={look.disabled || loading}
      aria-busy={loading}
      disabled={loading}
      onClick={onClick}
    >
      {loading ? (
        <>
          <span className={styles.dimmed}>
            <LandingButtonFace {...drawn} />
          </span>
          <span hidden>{look.useImage && <LandingPicture src={look.imageSrc} />}</span>
          <span className={styles.waiting}>
            <KvSpin size={16} />
            {loadingLabel}
          </span>
        </>
      ) : (
        <LandingButtonFace {...look} />
      )}
    </button>
  )
}
