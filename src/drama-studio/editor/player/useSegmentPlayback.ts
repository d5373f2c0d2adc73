import { useCallback, useEffect, useRef, useState } from 'react'
import { releaseHtmlVideoElement } from '#/media/release/videoElement'

const isLength = (duration: number) => Number.isFinite(duration) && duration > 0

/**
 * Plays the video of one segment. How far it is counts as a share: the file may be longer or
 * shorter than the segment it stands for.
 */
export function useSegmentPlayback(source: string) {
  const video = useRef<HTMLVideoElement>(null)
  const [isPlaying, setIsPlaying] = useState(false)
  const [share, setShare] = useState(0)

  const holdVideo = useCallback((element: HTMLVideoElement) => {
    video.current = element
    return () => {
      video.current = null
      releaseHtmlVideoElement(element)
    }
  }, [])

  useEffect(() => {
    const element = video.current
    if (!element || !isPlaying) return
    let isOver = false
    element.play().catch(() => {
      if (!isOver) setIsPlaying(false)
    })
    return () => {
      isOver = true
      element.pause()
    }
  }, [isPlaying, source])

  const seek = (to: number) => {
    setShare(to)
    const element = video.current
    if (element && isLength(element.duration)) element.currentTime = to * element.duration
  }

  /** Headphones, a call or the phone's own player start and stop it as well. */
  const follow = () => setIsPlaying(video.current?.paused === false)
  const events = {
    onPlay: follow,
    onPause: follow,
    // Somebody may have chosen a place before the length was known.
    onLoadedMetadata: () => share > 0 && seek(share),
    onTimeUpdate: () => {
      const element = video.current
      if (element && isLength(element.duration)) setShare(element.currentTime / element.duration)
    },
  }
  return { video, videoProps: { ref: holdVideo, ...events }, isPlaying, setIsPlaying, share, seek }
}
