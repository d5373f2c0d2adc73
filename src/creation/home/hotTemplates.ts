/*
 * Turns the backend's tool categories into the rows of the home, in their given order, and drops a
 * category in which no active tool is left.
 */
import { idOf, normalizeIdText } from '#/core/normalizeIdText'
import { activeOnly, pickAiToolListCover, toolListText } from '#/data/ai-tools/toolReaders'
import type { AiToolCategory } from '#/data/ai-tools/toolTypes'
import { FALLBACK_COVER } from './corePlays'

/** A tool as a card of a row shows it. */
export interface HotTemplateItem {
  /**
   * Made by idOf, with which openTool in useHomeLinks finds the tool again.
   */
  id: string
  title: string
  /**
   * The fallback stands in where a tool has no cover, so cards need not check.
   */
  cover: string
  categoryId: string
}

/** A row of tool cards. */
export interface HotTemplateCategory {
  id: string
  label: string
  /** At least one. */
  items: HotTemplateItem[]
}

export const hotTemplateCategories = (
  categories: AiToolCategory[],
  locale: string,
  isNativeApp: boolean,
): HotTemplateCategory[] =>
  categories
    .map(({ id, displayName, tools }) => {
      // Normalized once, so that a row and its cards carry the same id.
      const categoryId = normalizeIdText(id)
      return {
        id: categoryId,
        label: toolListText(displayName, locale),
        items: activeOnly(tools).map((tool) => ({
          id: idOf(tool),
          title: toolListText(tool.displayName, locale),
          cover: pickAiToolListCover(tool, isNativeApp) || FALLBACK_COVER,
          categoryId,
        })),
      }
    })
    .filter(({ items }) => items.length)
