/*
 * Loads two paged lists, the assets of a tool and the person's own uploads, and decides which one
 * is on show. Each list gets a key made of what it depends on, or null while it is not wanted.
 * Records are turned into tiles as they arrive, and uploads that are still undecided are reported
 * through onPending on the way.
 */
import { useState } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import { useTexts } from '#/core/language/texts'
import { usePagedList } from '#/core/requests/usePagedList'
import { useCurrentUserId } from '#/core/session/currentUser'
import { getOfficialLibrary, getUserLibrary } from '#/data/files/fileApi'
import { libraryTile, storedTile, type AssetKind, type AssetPickerItem } from './assetTiles'
import type { AssetPickerProps } from './pickerProps'

export type AssetTab = 'official' | 'myUpload'

interface Options extends Pick<
  AssetPickerProps,
  'toolId' | 'source' | 'currentLocale' | 'officialPageSize' | 'myUploadPageSize'
> {
  /** False where nothing but an upload is offered. */
  enabled: boolean
  kind: AssetKind
  /** Told of every upload that is not decided yet. */
  onPending: (fileId: string) => void
}

function withTiles<R>(
  answer: ApiResponse<R[]>,
  tileOf: (record: R, place: number) => AssetPickerItem,
): ApiResponse<AssetPickerItem[]> {
  const records = answer.data ?? []
  // Places are handed out before tiles without an address are dropped, so a dropped one does not
  // shift the places of those after it.
  return { ...answer, data: records.map(tileOf).filter(({ fileURL }) => fileURL) }
}

const rules = {
  idOf: ({ key }: AssetPickerItem) => key,
  // An answer without paging details counts as the last page.
  hasMore: ({ meta }: ApiResponse) => meta?.pagination?.has_next === true,
}

/** What people can choose from: the assets of the tool and their own uploads. */
export function useAssetLists({ enabled, kind, toolId, currentLocale, ...options }: Options) {
  const { source, officialPageSize = 20, myUploadPageSize = 10 } = options
  const t = useTexts('creation.aiTool', currentLocale)
  const userId = useCurrentUserId()

  const official = usePagedList(
    async ({ page, size }) => {
      const query = { page, size, keyword: '', mime: kind }
      const answer = await getOfficialLibrary({
        id: toolId!,
        source: source || undefined,
        ...query,
      })
      // The place runs on over the pages because it becomes the key of an asset without an id. On
      // page 2 with a size of 20 it starts at 20, so "official-#20" cannot meet a key from page 1.
      const first = (page - 1) * size
      return withTiles(answer, (asset, place) =>
        libraryTile(asset, first + place, kind, t('officialTag')),
      )
    },
    enabled && toolId ? `${toolId} ${kind} ${currentLocale}` : null,
    { ...rules, size: officialPageSize },
  )

  // A library without anything to choose is not offered.
  const hasOfficial =
    Boolean(toolId) && (official.loading || official.error !== null || official.items.length > 0)
  // This is a wish, not the tab on show: when the library turns out to be empty, tab falls back to
  // the uploads while the wish stays.
  const [wanted, setWanted] = useState<AssetTab>('official')
  const tab = hasOfficial ? wanted : 'myUpload'
  const [seenUploads, setSeenUploads] = useState(false)
  // Set while rendering, and never taken back: the uploads get their key when their tab first
  // shows and keep it when people switch away.
  if (tab === 'myUpload' && !seenUploads) setSeenUploads(true)

  const uploads = usePagedList(
    async ({ page, size }) => {
      const query = { page, size, name: '', category: kind }
      const answer = await getUserLibrary({ id: userId || undefined, ...query })
      const first = (page - 1) * size
      const tiles = withTiles(answer, (record, place) => storedTile(record, first + place, kind))
      for (const { fileId, processingStatus } of tiles.data ?? []) {
        if (fileId && processingStatus === 'preparing') options.onPending(fileId)
      }
      return tiles
    },
    enabled && seenUploads ? `${userId} ${kind}` : null,
    { ...rules, size: myUploadPageSize },
  )

  const shown = tab === 'official' ? official : uploads
  const failed = t(tab === 'official' ? 'officialResourceLoadFailed' : 'myUploadLoadFailed')
  return {
    tab,
    hasOfficial,
    official,
    uploads,
    shown,
    error: shown.error && (shown.error.message || failed),
    /** Lists that were seen before are read anew. */
    chooseTab(next: AssetTab) {
      if (next === tab) return
      setWanted(next)
      // Uploads that have not been seen need no refresh, as showing their tab gives the list its
      // key.
      if (next === 'official') void official.refresh()
      else if (seenUploads) void uploads.refresh()
    },
  }
}
