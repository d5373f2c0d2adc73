/*
 * Shapes a generation for the works wall. Its kind is 'image' as soon as one file is a picture,
 * even beside clips; otherwise the output of its tool decides, and 'image' is the fallback for an
 * unknown tool.
 */
import { commentsOn } from '../community/comments'
import type { Call } from '../context'
import { iso } from '../envelope'
import { countOf, type Generation, type Records } from '../records'
import { textOf } from '../request'
import { mediaView } from './media'

/** Where a work has several files, its pictures decide. */
export const galleryKind = ({ media, toolId }: Generation, { tools }: Records) =>
  media.some(({ mimeType }) => mimeType.startsWith('image/'))
    ? 'image'
    : (tools.get(toolId)?.output ?? 'image')

/** A finished work as the works wall shows it: without its maker. */
export function galleryItemView(c: Call, work: Generation) {
  // Comments are looked up under the gallery id with a prefix, not under the generation's own id.
  // Without a signed-in viewer both flags are false.
  const { records, me } = c.var
  const tool = records.tools.get(work.toolId)
  return {
    id: work.galleryId,
    contentType: galleryKind(work, records),
    sourceType: 'generation',
    sourceID: work.id,
    generationID: work.id,
    toolID: work.toolId,
    toolName: tool?.name ?? '',
    toolDisplayName: tool?.displayName ?? {},
    prompt: textOf(work.parameters.prompt),
    mediaMetadata: work.media.map((media) => mediaView(c, media)),
    likesCount: countOf(work.likes),
    commentsCount: commentsOn(records, `gallery:${work.galleryId}`).length,
    favoritesCount: countOf(work.favorites),
    isLiked: me !== null && work.likes.by.has(me.id),
    isFavorited: me !== null && work.favorites.by.has(me.id),
    createdAt: iso(work.createdAt),
  }
}
