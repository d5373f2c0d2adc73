import { isRecord } from '#/core/isRecord'
import { trimmedText } from '#/core/readRecord'
import type { Competition } from '#/data/posts/postTypes'

/** The codes under which the backend may have filed a locale's texts, the best first. */
function localeKeys(locale: string): string[] {
  const given = locale.trim()
  const code = given.toLowerCase()
  const kin = /^zh-(hant|tw|hk)/.test(code)
    ? ['zh-hant', 'zhHant', 'zh-tw', 'zh']
    : code.startsWith('zh')
      ? ['zh-hans', 'zhHans', 'zh-cn', 'zh']
      : /^(ja|jp)/.test(code)
        ? ['jp', 'ja']
        : []
  return [given, code, ...kin, 'en', 'zh-hans', 'zh']
}

/** The list in the reader's language, else in one that there is. */
export function pickLocalizedRuleList(lists: unknown, locale: string): unknown[] {
  if (!isRecord(lists)) return []
  const inOrder = [...localeKeys(locale).map((key) => lists[key]), ...Object.values(lists)]
  return inOrder.find((list): list is unknown[] => Array.isArray(list) && list.length > 0) ?? []
}

export interface RewardRuleItem {
  /** Its number as people see it. */
  id: string
  title: string
  content: string
}

function toRules(list: unknown[]): RewardRuleItem[] {
  return list
    .map((item, place) => {
      const { id, title, content } = isRecord(item) ? item : {}
      return {
        id: trimmedText(id) || String(place + 1),
        title: trimmedText(title),
        content: trimmedText(content),
      }
    })
    .filter(({ title, content }) => title || content)
}

function toFormulaLine(item: unknown): string {
  if (!isRecord(item)) return typeof item === 'string' ? item.trim() : ''
  return trimmedText(item.content ?? item.text) || trimmedText(item.title)
}

export function readRewardRules(competition: Competition, locale: string) {
  const pick = (lists: unknown) => pickLocalizedRuleList(lists, locale)
  return {
    sections: toRules(pick(competition.sections)),
    ranking: toRules(pick(competition.rankingRules)),
    formula: pick(competition.formulaItems).map(toFormulaLine).filter(Boolean),
  }
}

export type RewardRules = ReturnType<typeof readRewardRules>
