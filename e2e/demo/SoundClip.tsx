import { InlineVideoPlayer } from '#/media/player/InlineVideoPlayer'
import { clips } from './manifest'

/** As a feed that is opened by its address: it shall play with sound, and nobody has touched it yet. */
export function SoundClip() {
  const { file } = clips.find(({ sound }) => sound)!
  return (
    <div style={{ width: 300 }}>
      <InlineVideoPlayer src={`/media/${file}`} muted={false} autoPlayWhenReady loop />
    </div>
  )
}
