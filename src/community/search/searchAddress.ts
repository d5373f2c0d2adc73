export const searchResultTabs = ['recommend', 'video', 'image'] as const

export type SearchResultTab = (typeof searchResultTabs)[number]

/** What an address asks for. Without words there is nothing to sort by type. */
export function readSearch(query: URLSearchParams) {
  const keyword = (query.get('q') ?? '').trim()
  const named = searchResultTabs.find((tab) => tab === query.get('tab'))
  return { keyword, tab: (keyword && named) || 'recommend' } as const
}

/** The same as a query, "" for none. */
export function searchQuery(keyword: string, tab: SearchResultTab): string {
  if (!keyword) return ''
  const query = new URLSearchParams({ q: keyword })
  if (tab !== 'recommend') query.set('tab', tab)
  return `?${query}`
}
