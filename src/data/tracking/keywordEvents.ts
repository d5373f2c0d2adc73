import { sendWebSdkEvent, wholeCount } from './webSdk'

const KEYWORD_ITEM_TYPE_NAMES: Partial<Record<string, string>> = {
  video: '视频',
  audio: '音频',
  image: '图片',
  novel: '小说',
  comic: '漫画',
}

interface KeywordSearch {
  keyword: string
  search_result_count?: number
  search_content_type?: string
  search_trace_id?: string
  search_id?: string
}

interface KeywordClick {
  keyword: string
  click_item_id: string
  click_item_type_key?: string
  click_item_type_name?: string
  /** From 1; 0 for an item that is not in the list. */
  click_position?: number
  search_trace_id?: string
}

export function trackKeywordSearch(search: KeywordSearch): void {
  if (!search.keyword) return
  sendWebSdkEvent('keywordSearch', {
    keyword: search.keyword,
    search_result_count: wholeCount(search.search_result_count),
    search_content_type: search.search_content_type ?? '',
    search_trace_id: search.search_trace_id ?? '',
    search_id: search.search_id ?? '',
  })
}

export function trackKeywordClick(click: KeywordClick): void {
  const { keyword, click_item_id, click_item_type_key = '' } = click
  if (!keyword || !click_item_id) return
  sendWebSdkEvent('keywordClick', {
    keyword,
    click_item_id,
    click_item_type_key,
    click_item_type_name:
      click.click_item_type_name || (KEYWORD_ITEM_TYPE_NAMES[click_item_type_key] ?? ''),
    click_position: wholeCount(click.click_position),
    search_trace_id: click.search_trace_id ?? '',
  })
}
