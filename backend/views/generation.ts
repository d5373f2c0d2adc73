/*
 * Shapes a stored generation for the client, with its tool looked up by id and its media addresses
 * made absolute. Text, files and cover wait for the status 'completed'; until then they are null,
 * empty lists and an empty string.
 */
import type { Call } from '../context'
import { iso } from '../envelope'
import { absolute } from '../media'
import type { Generation } from '../records'

export function generationView(c: Call, work: Generation) {
  // When no tool has this id, aiTool is undefined, contentType falls back to 'image' and mimeType
  // depends on the first medium alone, or is empty without one.
  const tool = c.var.records.tools.get(work.toolId)
  const done = work.status === 'completed'
  const first = work.media[0]
  const files = done
    ? work.media.map(({ url, mimeType }) => ({ url: absolute(c, url), mimeType }))
    : []
  return {
    id: work.id,
    status: work.status,
    toolId: work.toolId,
    toolID: work.toolId,
    aiTool: tool && {
      id: tool.id,
      name: tool.name,
      toolType: tool.toolType,
      outputMimeType: tool.output,
      displayName: tool.displayName,
      cover: absolute(c, tool.cover?.cover || (tool.cover?.url ?? '')),
    },
    generationParameters: work.parameters,
    costInPoints: work.cost,
    createdAt: iso(work.createdAt),
    errorMessage: work.errorMessage,
    publishToGallery: work.publishToGallery,
    result: done && work.text ? work.text : null,
    resultUrls: files.map(({ url }) => url),
    resultFiles: files,
    contentType: tool?.output ?? 'image',
    mimeType: first?.mimeType ?? (tool?.output === 'text' ? 'text/plain' : ''),
    cover:
      done && first
        ? absolute(c, first.cover || (first.mimeType.startsWith('image/') ? first.url : ''))
        : '',
  }
}
