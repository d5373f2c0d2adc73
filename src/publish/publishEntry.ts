/** What a link to the page asks for. */
export interface PublishEntry {
  /** The post to edit; "" for a new one. */
  postId: string
  /** The generation whose result is published. */
  generationId: string
  /** A file that is online already. */
  presetUrl: string
  presetKind: 'video' | 'image'
  toolId: string
  fromCompetition: boolean
}

export function readPublishEntry(query: URLSearchParams): PublishEntry {
  const value = (key: string) => query.get(key)?.trim() ?? ''
  const addresses = ['url', 'mediaUrl', 'videoUrl', 'imageUrl'].map(value)
  const isVideo = value('type').toLowerCase() === 'video' || value('videoUrl') !== ''
  return {
    postId: value('postId'),
    generationId: value('generationId'),
    presetUrl: addresses.find(Boolean) ?? '',
    presetKind: isVideo ? 'video' : 'image',
    toolId: value('toolId'),
    fromCompetition: query.get('from') === 'competition',
  }
}
