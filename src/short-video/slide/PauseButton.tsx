import { Pause, Play } from 'lucide-react'
import { useEffect, useState } from 'react'
import { useTexts } from '#/core/language/texts'
import styles from './PauseButton.module.css'

interface Props {
  videoElementId: string
  onClick: () => void
}

/** For those who cannot tap the clip: it shows when the keyboard reaches it. */
export function PauseButton({ videoElementId, onClick }: Props) {
  const t = useTexts('creation.aiShortDrama.create')
  const [isPaused, setIsPaused] = useState(false)
  useEffect(() => {
    // Not on the clip itself: after a failure another element takes its place.
    const follow = ({ target }: Event) => {
      if (target instanceof HTMLVideoElement && target.id === videoElementId) {
        setIsPaused(target.paused)
      }
    }
    document.addEventListener('play', follow, true)
    document.addEventListener('pause', follow, true)
    return () => {
      document.removeEventListener('play', follow, true)
      document.removeEventListener('pause', follow, true)
    }
  }, [videoElementId])
  const Icon = isPaused ? Play : Pause
  return (
    <button
      type="button"
      className={styles.button}
      aria-label={t(isPaused ? 'playVideo' : 'pauseVideo')}
      onClick={onClick}
    >
      <Icon size={28} fill="currentColor" aria-hidden />
    </button>
  )
}
