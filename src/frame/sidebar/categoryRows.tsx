import { SquareArrowOutUpRight } from 'lucide-react'
import type { ReactNode } from 'react'
import { localePath } from '#/core/language/locale'
import type { LocaleMap } from '#/core/language/pickLocalizedText'
import { readLocaleMap } from '#/core/readRecord'
import { settings } from '#/core/settings'
import { toolCategoryPath, toolPath } from '#/navigation/paths/toolPaths'

/** A tool, tool category or outside address that the backend puts into the sidebar. */
export interface CategoryEntry {
  id: number | string
  /** Which of the lists it belongs to. */
  scope: string
  sortWeight: number
  /** "link", "category", or a kind of tool. */
  targetType: string
  /** Missing for some links, which have an address instead. */
  targetId?: number | string | null
  targetUrl?: string | null
  /** The label, or labels by locale as the text of a JSON object. */
  description?: string | null
}

/** A row must lead somewhere. */
export const hasTarget = ({ targetType, targetId, targetUrl }: CategoryEntry) =>
  Boolean(targetId) || (targetType === 'link' && Boolean(targetUrl?.trim()))

interface CategoryRow {
  key: string
  label: string
  href?: string
  externalHref?: string
  icon?: ReactNode
  trackAdsClick?: boolean
}

function labelsOf({ description }: CategoryEntry): LocaleMap | string {
  if (!description) return ''
  try {
    return readLocaleMap(JSON.parse(description)) ?? description
  } catch {
    // A plain label.
    return description
  }
}

function labelOf(entry: CategoryEntry, locale: string): string {
  const labels = labelsOf(entry)
  const label =
    typeof labels === 'string'
      ? labels
      : labels[locale] || labels['zh-hans'] || labels.en || Object.values(labels)[0]
  return String(label || entry.targetId || entry.targetUrl)
}

function isAds(entry: CategoryEntry): boolean {
  const labels = labelsOf(entry)
  const label = typeof labels === 'string' ? labels : labels['zh-hans']
  return Boolean(settings.sidebarAdsLabel) && label === settings.sidebarAdsLabel
}

export function mapCategoryEntryToSidebarRow(entry: CategoryEntry, locale: string): CategoryRow {
  const row = { key: String(entry.id), label: labelOf(entry, locale) }
  switch (entry.targetType) {
    case 'link':
      return {
        ...row,
        externalHref: entry.targetUrl?.trim() || String(entry.targetId),
        icon: <SquareArrowOutUpRight size={15} aria-hidden />,
        trackAdsClick: isAds(entry),
      }
    case 'category':
      return { ...row, href: localePath(locale, toolCategoryPath(entry.targetId)) }
    default:
      return { ...row, href: localePath(locale, toolPath({ id: entry.targetId ?? undefined })) }
  }
}
