import { pickLocalizedText } from '#/core/pickLocalizedText'
import type { AiTool, AiToolCategory, ToolText } from './toolTypes'

/** A tool's or category's name in lists; "" when it has none. */
export const toolListText = (text: ToolText | undefined, locale: string) =>
  typeof text === 'string' ? '' : pickLocalizedText(text, locale, ['zh-hans', 'en'])

/** What people may use of a list, whoever wrote it. */
const activeOf = <T extends { isActive?: boolean }>(list: unknown): T[] =>
  Array.isArray(list) ? (list as T[]).filter((entry: T | null) => entry?.isActive === true) : []

export const activeTools = activeOf<AiTool>
export const activeCategories = activeOf<AiToolCategory>

/** The app plays covers that move; browsers are given the still one. */
export const pickAiToolListCover = (tool: AiTool, isNativeApp: boolean) =>
  (!isNativeApp && tool.coverImage?.trim()) || tool.cover?.trim() || ''
