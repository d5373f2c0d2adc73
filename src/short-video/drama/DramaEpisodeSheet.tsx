import { useTexts } from '#/core/language/texts'
import type { ShortVideoFeedItem } from '#/short-video/feed/shortVideoItem'
import { SlideSheet } from '#/short-video/slide/SlideSheet'
import styles from './DramaEpisodeSheet.module.css'

interface Props {
  open: boolean
  /** In their order. */
  episodes: ShortVideoFeedItem[]
  activeEpisodeId: string
  onClose: () => void
  onSelectEpisode: (id: string) => void
}

/** The parts of a series by their numbers. */
export default function DramaEpisodeSheet({ episodes, activeEpisodeId, ...props }: Props) {
  const t = useTexts('shortVideo')
  return (
    <SlideSheet
      open={props.open}
      onClose={props.onClose}
      title={t('episodeSheetTitle')}
      closeLabel={t('closeEpisodeSheet')}
    >
      <div className={`${styles.grid} overflow-y-auto`}>
        {episodes.map(({ id, episodeNumber }, place) => (
          <button
            key={id}
            type="button"
            className={styles.episode}
            aria-current={id === activeEpisodeId}
            onClick={() => props.onSelectEpisode(id)}
          >
            {episodeNumber ?? place + 1}
          </button>
        ))}
      </div>
    </SlideSheet>
  )
}
