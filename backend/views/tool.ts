/*
 * Shapes a tool for the client. The field cover holds the address of the medium itself, whereas
 * coverImage prefers that medium's own cover and falls back to the address; without a medium both
 * start from ''. Both banner lists are the same, and uiConfig is left out for a tool without
 * fields.
 */
import type { Call } from '../context'
import { absolute } from '../media'
import type { Tool } from '../records'

export const toolView = (c: Call, tool: Tool) => ({
  id: tool.id,
  name: tool.name,
  displayName: tool.displayName,
  description: tool.description,
  toolType: tool.toolType,
  categoryID: tool.categoryId,
  isActive: tool.isActive,
  cover: absolute(c, tool.cover?.url ?? ''),
  coverImage: absolute(c, tool.cover?.cover || (tool.cover?.url ?? '')),
  coverMimeType: tool.cover?.mimeType ?? '',
  banner: {
    pc: tool.banners.map((url) => absolute(c, url)),
    h5: tool.banners.map((url) => absolute(c, url)),
    title: '',
    subTitle: '',
  },
  ...(tool.fields && { uiConfig: { fields: tool.fields } }),
  metadata: tool.prices,
  costPoints: tool.costPoints,
  outputMimeType: tool.output,
  singleInput: tool.singleInput,
})
