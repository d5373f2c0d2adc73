import {
  cloneElement,
  Fragment,
  type ReactElement,
  type ReactNode,
  createElement,
  useMemo,
} from 'react'
import type { At, GroupPath, OrvaneTexts, TextPath } from './catalogTypes'
import { useLocale } from './locale'
import { getOrvaneTranslations } from './translations'

type TextValues = Record<string, string | number>

/** Replaces each `{name}`; a name without a value stays as it is. */
export const formatText = (text: string, values: TextValues = {}) =>
  text.replace(/\{(\w+)\}/g, (whole, name: string) =>
    Object.prototype.hasOwnProperty.call(values, name) ? String(values[name]) : whole,
  )

/** Puts the part between `<tag>` and `</tag>` into the element given for that tag. */
function formatRich(
  text: string,
  values: TextValues,
  tags: Record<string, ReactElement>,
): ReactNode {
  const parts = text.split(/<(\w+)>(.*?)<\/\1>/s)
  const nodes: ReactNode[] = []
  for (let i = 0; i < parts.length; i += 3) {
    nodes.push(formatText(parts[i]!, values))
    const [tag, inner] = [parts[i + 1], parts[i + 2]]
    if (tag === undefined || inner === undefined) continue
    const element = tags[tag] ?? createElement(Fragment)
    nodes.push(cloneElement(element, { key: i }, formatText(inner, values)))
  }
  return createElement(Fragment, null, ...nodes)
}

function entryAt(group: unknown, path: string): unknown {
  return path
    .split('.')
    .reduce<unknown>((inner, key) => (inner as Record<string, unknown> | undefined)?.[key], group)
}

type TextOf<T, P extends string> = Extract<At<T, P>, string | undefined>

export interface Texts<T> {
  /** Undefined only for entries that some catalog lacks: `t('leave') ?? 'Leave'`. */
  <P extends TextPath<T>>(key: P, values?: TextValues): TextOf<T, P>
  rich(key: TextPath<T>, values: TextValues, tags: Record<string, ReactElement>): ReactNode
}

export function createTexts<G extends GroupPath<OrvaneTexts>>(locale: string, group: G) {
  const texts = entryAt(getOrvaneTranslations(locale), group)
  const t = (key: string, values?: TextValues) => {
    const text = entryAt(texts, key)
    return typeof text === 'string' ? formatText(text, values) : undefined
  }
  t.rich = (key: string, values: TextValues, tags: Record<string, ReactElement>) => {
    const text = entryAt(texts, key)
    return typeof text === 'string' ? formatRich(text, values, tags) : null
  }
  return t as unknown as Texts<Exclude<At<OrvaneTexts, G>, undefined>>
}

/** The texts of one group in the route's locale, or in the one given. */
export function useTexts<G extends GroupPath<OrvaneTexts>>(group: G, locale?: string) {
  const routeLocale = useLocale()
  const code = locale ?? routeLocale
  return useMemo(() => createTexts(code, group), [code, group])
}
