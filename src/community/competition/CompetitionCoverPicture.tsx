import { formatUrl } from '#/core/addresses/formatUrl'
import { normalizeImageUrl } from '#/core/addresses/normalizeImageUrl'
import type { Competition } from '#/data/posts/postTypes'

interface Props {
  competition: Competition
  loading?: 'lazy'
  className?: string
}

const address = (url?: string) => formatUrl(normalizeImageUrl(url))
const STAND_IN = '/images/ai-creative-competition.webp'

/** One picture for phones and one for desktops; either serves for both. */
export function CompetitionCoverPicture({ competition, loading, className }: Props) {
  const narrow = address(competition.coverImageUrlH5)
  const wide = address(competition.coverImageUrlPc)
  return (
    <picture>
      <source media="(min-width: 1024px)" srcSet={wide || narrow || STAND_IN} />
      <img
        src={narrow || wide || STAND_IN}
        alt={competition.title ?? ''}
        loading={loading}
        className={className}
      />
    </picture>
  )
}
