import { useEffect, useRef, useState } from 'react'
import { isSameAsset, type AssetKind, type AssetPickerItem } from './assetTiles'

/**
 * The uploads of this opening, newest first. Each is a tile from the start, with the file itself
 * for a picture; the list of earlier uploads learns of them later.
 */
export function useAssetUploads(open: boolean, kind: AssetKind) {
  const [tiles, setTiles] = useState<AssetPickerItem[]>([])
  const running = useRef(new Map<File, AssetPickerItem>())
  useEffect(() => {
    const { current } = running
    return open ? () => current.forEach(({ fileURL }) => URL.revokeObjectURL(fileURL)) : undefined
  }, [open])

  return {
    tiles,

    start(file: File) {
      const fileURL = URL.createObjectURL(file)
      const tile: AssetPickerItem = {
        key: fileURL,
        fileURL,
        contentType: kind,
        processingStatus: 'uploading',
      }
      running.current.set(file, tile)
      setTiles((now) => [tile, ...now])
      return tile
    },

    /** The tile of a file that has arrived or failed. */
    end(file: File) {
      const tile = running.current.get(file)
      running.current.delete(file)
      if (tile) URL.revokeObjectURL(tile.fileURL)
      return tile
    },

    change: (change: (tiles: AssetPickerItem[]) => AssetPickerItem[]) => setTiles(change),

    /** These uploads before the earlier ones, each file once: as listed there if it has no id here. */
    before(earlier: AssetPickerItem[]) {
      const isIn = (list: AssetPickerItem[], tile: AssetPickerItem) =>
        list.some((other) => isSameAsset(other, tile))
      const own = tiles.filter((tile) => tile.fileId || !isIn(earlier, tile))
      return [...own, ...earlier.filter((tile) => !isIn(own, tile))]
    },
  }
}
