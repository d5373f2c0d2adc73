import { CirclePause, CirclePlay } from 'lucide-react'
import { useEffect, useRef, type ReactNode } from 'react'
import { formatUrl } from '#/core/addresses/formatUrl'
import styles from './VoiceRow.module.css'

interface Props {
  /** Without a name, no voice has been chosen. */
  name?: string
  description?: string
  emptyLabel?: string
  previewUrl?: string
  selected?: boolean
  playing?: boolean
  /** Also called when the preview has come to its end. */
  onTogglePlay: () => void
  onClick: () => void
  rightSlot?: ReactNode
}

/** A voice that can be heard before it is chosen. */
export function VoiceRow({ name, playing = false, onTogglePlay, ...props }: Props) {
  const audio = useRef<HTMLAudioElement>(null)
  const source = formatUrl(props.previewUrl)
  useEffect(() => {
    const element = audio.current
    if (!playing || !element) return
    element.currentTime = 0
    // A preview that cannot be heard is no reason to disturb anybody.
    element.play().catch(() => {})
    return () => element.pause()
  }, [playing, source])

  const Icon = playing ? CirclePause : CirclePlay
  return (
    <div className={styles.row}>
      <button
        type="button"
        className={styles.voice}
        aria-pressed={props.selected}
        onClick={props.onClick}
      >
        <span className={styles.words}>
          {name ? (
            <span className={styles.name}>{name}</span>
          ) : (
            <span className={styles.empty}>{props.emptyLabel}</span>
          )}
          {name && props.description && (
            <span className={styles.description}>{props.description}</span>
          )}
        </span>
        {props.rightSlot}
      </button>
      <button
        type="button"
        tabIndex={-1}
        className={styles.play}
        aria-label={name && 'preview'}
        aria-hidden={!name}
        disabled={!name}
        onClick={onTogglePlay}
      >
        <Icon size={22} strokeWidth={1.5} aria-hidden />
      </button>
      {source && <audio ref={audio} src={source} preload="none" onEnded={onTogglePlay} />}
    </div>
  )
}
