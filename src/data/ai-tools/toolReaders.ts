import { pickLocalizedText } from '#/core/pickLocalizedText'
import type { AiTool, ToolText } from './toolTypes'

/** A tool's or category's name in lists; "" when it has none. */
export const toolListText = (text: ToolText | undefined, locale: string) =>
  typeof text === 'string' ? '' : pickLocalizedText(text, locale, ['zh-hans', 'en'])

/** The tools of an answer or a category that people may use. */
export const activeTools = (tools: unknown): AiTool[] =>
  Array.isArray(tools)
    ? ((tools as (AiTool | null)[]).filter((tool) => tool?.isActive === true) as AiTool[])
    : []

/** The app plays covers that move; browsers are given the still one. */
export const pickAiToolListCover = (tool: AiTool, isNativeApp: boolean) =>
  (!isNativeApp && tool.coverImage?.trim()) || tool.cover?.trim() || ''
