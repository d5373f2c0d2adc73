import { Hono } from 'hono'
import type { Api, Call } from '../context'
import { list } from '../envelope'
import { absolute, manifest } from '../media'
import type { Records, Tool } from '../records'
import { corePlays } from '../seed/corePlays'

export const categories = new Hono<Api>()

/** Without a scope: the large entry cards of the creation home. With scopes: the rows of the sidebar. */
categories.get('/categories', (c) => {
  const scopes = c.req.queries('scope') ?? []
  const rows: unknown[] = scopes.length
    ? scopes.flatMap((scope) => sidebarRows(c.var.records, scope))
    : coreCards(c)
  return list(c, rows, (row) => row)
})

function sidebarRows(records: Records, scope: string) {
  if (scope === 'hotAIToolCategory') {
    return records.toolCategories
      .filter((category) => category.isActive)
      .map((category, place) => ({
        id: `category-${category.id}`,
        scope,
        sortWeight: place + 1,
        targetType: 'category',
        targetId: category.id,
        targetUrl: '',
        description: JSON.stringify(category.displayName),
      }))
  }
  if (scope !== 'hotTools') return []
  const popular = [
    'text_to_image',
    'animate_photo',
    'text_to_video',
    'old_photo_repair',
    'talking_photo',
    'room_makeover',
  ]
  return popular
    .map((name) => toolByName(records, name))
    .filter((tool) => tool !== undefined)
    .map((tool, place) => ({
      id: `tool-${tool.id}`,
      scope,
      sortWeight: place + 1,
      targetType: 'ai-tool',
      targetId: tool.id,
      targetUrl: '',
      description: JSON.stringify(tool.displayName),
    }))
}

const toolByName = (records: Records, name: string): Tool | undefined =>
  [...records.tools.values()].find((tool) => tool.name === name)

const coreCards = (c: Call) =>
  corePlays.map(({ name, targetType, target, title, subTitle, coin }, place) => {
    const tool = toolByName(c.var.records, target)
    const category = c.var.records.toolCategories.find((row) => row.name === target)
    const picture = manifest.plays.find((play) => play.name === name)
    return {
      id: `play-${place + 1}`,
      name,
      description: JSON.stringify(title),
      subTitle: JSON.stringify(subTitle),
      cover: picture ? absolute(c, `/media/${picture.file}`) : '',
      targetType,
      targetId: (targetType === 'category' ? category?.id : tool?.id) ?? target,
      sortWeight: place + 1,
      ...(coin !== undefined && { coin }),
    }
  })
