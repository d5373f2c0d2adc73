import { isRecord } from '#/core/isRecord'
import { pickLocalizedText, type LocaleMap } from '#/core/language/pickLocalizedText'
import { getPublicSetting } from './publicSettings'

/** An inspiration for people who don't know what to write. */
type PromptEntry = string | LocaleMap

/** Known by its English name; the Chinese ones may be missing. */
export interface TagName {
  en: string
  'zh-hans'?: string
  'zh-hant'?: string
}

interface TagCategory {
  category: TagName
  tags: TagName[]
}

export const getAiPrompts = () => getPublicSetting('ai_prompts')
export const getAiTags = () => getPublicSetting('ai_tags')

/** Settings are stored as JSON text or as the list itself. */
function readList(value: unknown): unknown[] {
  try {
    const list: unknown = typeof value === 'string' ? JSON.parse(value) : value
    return Array.isArray(list) ? list : []
  } catch {
    return []
  }
}

const isNamed = (name: unknown): name is TagName =>
  isRecord(name) && typeof name.en === 'string' && name.en !== ''

export const parseAiPromptsValue = (value: unknown) =>
  readList(value).filter((entry) => typeof entry === 'string' || isRecord(entry)) as PromptEntry[]

export const getLocalizedPromptText = (entry: PromptEntry, locale: string) =>
  typeof entry === 'string' ? entry : pickLocalizedText(entry, locale, ['en', 'zh-hans', 'zh-hant'])

export const parseAiTagsValue = (value: unknown): TagCategory[] =>
  readList(value).flatMap((entry) => {
    const { category, tags } = (entry ?? {}) as Partial<TagCategory>
    const named = Array.isArray(tags) ? tags.filter(isNamed) : []
    return isNamed(category) && named.length ? [{ category, tags: named }] : []
  })
