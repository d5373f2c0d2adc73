/*
 * Reads tools and their categories and changes neither. Both lists filter through fits, which
 * takes its conditions from the query itself, so a tool passes or fails alike on its own and
 * inside a category.
 */
import { Hono } from 'hono'
import type { Api, Call } from '../context'
import { list, ok } from '../envelope'
import { found } from '../request'
import type { Tool } from '../records'
import { toolView } from '../views/tool'

export const tools = new Hono<Api>()

tools.get('/ai-tools', (c) => {
  const categoryId = c.req.query('categoryID')
  const rows = [...c.var.records.tools.values()].filter(
    (tool) => (!categoryId || tool.categoryId === categoryId) && fits(c, tool),
  )
  return list(c, rows, (tool) => toolView(c, tool))
})

tools.get('/ai-tools/:id', (c) =>
  ok(c, toolView(c, found(c.var.records.tools.get(c.req.param('id')), 'Tool'))),
)

tools.get('/ai-tool-categories', (c) => {
  const name = c.req.query('name')
  const all = [...c.var.records.tools.values()]
  // Decides what happens to a category left without tools: it disappears when a tool filter was
  // asked for, and stays in the list otherwise.
  const filtered = Boolean(c.req.query('singleInput') ?? c.req.query('outputMimeType'))
  const rows = c.var.records.toolCategories
    .filter((category) => !name || category.name === name)
    .map((category) => ({
      ...category,
      tools: all.filter((tool) => tool.categoryId === category.id && fits(c, tool)),
    }))
    .filter((category) => !filtered || category.tools.length > 0)
  // The tools are taken out of each category and come back, as views, only with includeTools=true.
  return list(c, rows, ({ tools, ...category }) => ({
    ...category,
    ...(c.req.query('includeTools') === 'true' && {
      tools: tools.map((tool) => toolView(c, tool)),
    }),
  }))
})

/**
 * A missing or empty parameter lets each tool pass. singleInput is compared as text, so "false"
 * picks the tools where it is false.
 */
function fits(c: Call, tool: Tool) {
  const { singleInput, outputMimeType } = c.req.query()
  return (
    (!singleInput || String(tool.singleInput) === singleInput) &&
    (!outputMimeType || tool.output === outputMimeType)
  )
}
