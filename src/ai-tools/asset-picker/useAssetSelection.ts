/*
 * Holds the chosen tiles and applies the limit when one is added. The given value only fills the
 * first state; later changes to it do not reach the selection.
 */
import { useState } from 'react'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import { isSameAsset, valueTile, type AssetPickerItem } from './assetTiles'

/** What is chosen, in the order of choosing; at first the files that the field holds. */
export function useAssetSelection(value: MediaUploadItem[], maxCount: number) {
  const [selection, setSelection] = useState(() =>
    value.filter(({ fileURL }) => fileURL).map(valueTile),
  )
  const isChosen = (tile: AssetPickerItem) => selection.some((other) => isSameAsset(other, tile))
  return {
    selection,
    isChosen,
    isFull: maxCount > 1 && selection.length >= maxCount,

    choose: (tile: AssetPickerItem) =>
      setSelection((chosen) => {
        if (chosen.some((other) => isSameAsset(other, tile))) return chosen
        // A single choice is replaced, not refused. With a limit of 3 and three tiles chosen, a
        // fourth leaves the list as it is.
        if (maxCount === 1) return [tile]
        return chosen.length < maxCount ? [...chosen, tile] : chosen
      }),

    change: (change: (chosen: AssetPickerItem[]) => AssetPickerItem[]) => setSelection(change),
  }
}
