/*
 * Builds a tag, stores it under its id and returns it, because seedCompetitions and seedDramas put
 * that id on posts.
 */
import { manifest } from '../media'
import { byFit } from '../making/match'
import type { Records, Tag } from '../records'
import { t } from './texts'

/** A tag with the picture that suits it best. */
export function addTag(
  records: Records,
  given: Pick<Tag, 'id' | 'name' | 'displayName' | 'scope' | 'look'> & {
    summary: string
    recommended?: boolean
  },
) {
  // A summary with ' | ' in it holds several languages and goes through t; a plain one is kept as
  // English.
  const { summary, recommended = false, ...rest } = given
  const picture = byFit(manifest.pictures, given.look)[0]
  const tag: Tag = {
    ...rest,
    description: summary.includes(' | ') ? t(summary) : { en: summary },
    image: picture ? `/media/${picture.file}` : '',
    recommended,
    createdBy: null,
  }
  records.tags.set(tag.id, tag)
  return tag
}
