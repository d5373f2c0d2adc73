import { formatShortDateTime } from '#/core/format/formatShortDateTime'
import { trimmedText } from '#/core/readRecord'
import type { ShortDramaRecord } from '#/data/short-dramas/shortDramaApi'

export interface ShortDramaListItem {
  id: string
  /** Empty for one that nobody has named yet. */
  title: string
  /** Empty where there is no picture. */
  cover: string
  date: string
  type: 'drama' | 'draft'
}

/** A draft without a cover of its own shows the first picture among its clips. */
const coverOf = ({ cover, clips }: ShortDramaRecord) =>
  [cover, ...(clips ?? []).map((clip) => clip.cover)].map(trimmedText).find(Boolean) ?? ''

export const readShortDrama = (record: ShortDramaRecord): ShortDramaListItem => ({
  id: String(record.id),
  title: trimmedText(record.title),
  cover: coverOf(record),
  date: formatShortDateTime(record.updatedAt || record.createdAt),
  type: record.type === 'drama' ? 'drama' : 'draft',
})
