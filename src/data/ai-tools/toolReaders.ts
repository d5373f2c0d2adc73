import { pickLocalizedText } from '#/core/language/pickLocalizedText'
import type { AiTool, ToolText } from './toolTypes'

const trimmed = (value: unknown) => (typeof value === 'string' ? value.trim() : '')

/** A tool's or category's name in lists; "" when it has none. */
export const toolListText = (text: ToolText | undefined, locale: string) =>
  typeof text === 'string' ? '' : pickLocalizedText(text, locale, ['zh-hans', 'en'])

/** The tools or categories that people may use; none of what turns out to be no list. */
export const activeOnly = <T extends { isActive?: boolean }>(list?: (T | null)[] | null): T[] =>
  Array.isArray(list) ? list.filter((entry): entry is T => entry?.isActive === true) : []

/** The app plays covers that move; browsers are given the still one. */
export const pickAiToolListCover = (tool: AiTool, isNativeApp: boolean) =>
  (!isNativeApp && trimmed(tool.coverImage)) || trimmed(tool.cover)
