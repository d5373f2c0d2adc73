/*
 * Joins the lists, the selection, the running uploads and the moderation into the state and
 * actions of the picker. With a library, an upload is a temporary tile that is chosen at once and
 * later swapped for its stored form, and the choice reaches the field through confirm. Without a
 * library, the arriving file goes straight to the field. Verdicts are laid over tiles when they
 * are read, so the lists keep the status with which their tiles came.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { mediaKindFromContentType } from '#/core/mediaTypes'
import { useTexts } from '#/core/language/texts'
import { deleteFileById } from '#/data/files/fileApi'
import type { FileRecord } from '#/data/files/fileTypes'
import { mediaItemAt } from '#/data/files/mediaUploadItem'
import { toast } from '#/ui/feedback'
import { readMaxCount } from './assetLimits'
import {
  isRefused,
  isSameAsset,
  uploadedTile,
  type AssetKind,
  type AssetPickerItem,
} from './assetTiles'
import type { AssetPickerProps } from './pickerProps'
import { useAssetLists } from './useAssetLists'
import { useAssetSelection } from './useAssetSelection'
import { useAssetUploads } from './useAssetUploads'
import { noteDeletedFile } from './useDeletedFiles'
import type { FieldFiles } from './useFieldFiles'
import { useFileModeration } from './useFileModeration'

type Tiles = AssetPickerItem[]

const without = (tile: AssetPickerItem) => (tiles: Tiles) =>
  tiles.filter((other) => !isSameAsset(other, tile))

/** Puts a tile where its forerunner was; it stands only once. */
const inPlaceOf = (forerunner: AssetPickerItem, tile: AssetPickerItem) => (tiles: Tiles) =>
  tiles.flatMap((other) => {
    // The forerunner is tested first, so it is replaced even where it also counts as the same
    // asset. With A, forerunner, B, where B is the same asset as the new tile, the result is A,
    // new tile.
    if (other.key === forerunner.key) return tile
    return isSameAsset(other, tile) ? [] : other
  })

/** The rules of one opening of the picker. */
export function useAssetPicker(
  props: AssetPickerProps & { field: FieldFiles },
  isLibrary: boolean,
  kind: AssetKind,
) {
  const { open, field, disabled, onError } = props
  const t = useTexts('creation.aiTool', props.currentLocale)
  const maxCount = readMaxCount(props)
  const moderation = useFileModeration(open)
  const lists = useAssetLists({ ...props, enabled: isLibrary, kind, onPending: moderation.follow })
  const { selection, isChosen, isFull, ...selected } = useAssetSelection(field.files, maxCount)
  const uploads = useAssetUploads(open, kind)
  const [deleting, setDeleting] = useState<string[]>([])

  const [uploadError, setUploadError] = useState('')
  const fail = (text: string) => {
    setUploadError(text)
    onError?.(text)
  }
  const listError = lists.error
  // Reads the newest onError without making it a dependency; otherwise a new callback would report
  // the same error again.
  const tell = useEffectEvent((text: string) => onError?.(text))
  useEffect(() => {
    if (listError) tell(listError)
  }, [listError])

  // A verdict whose status is undefined still overrides the tile's own status, which is how a file
  // that was "preparing" becomes usable.
  const withVerdict = (tile: AssetPickerItem) => ({
    ...tile,
    ...(tile.fileId && moderation.verdicts[tile.fileId]),
  })
  const own = uploads.before(lists.uploads.items)
  const known = [...own, ...lists.official.items]
  // A chosen tile may know less than its twin in the lists: one made from the field's value has no
  // fileId. Taking the listed twin brings the id by which its verdict is found.
  const chosen = selection.map((tile) =>
    withVerdict(known.find((other) => isSameAsset(other, tile)) ?? tile),
  )

  /** An upload may end after the picker was closed, and even after it was opened again. */
  const isOpen = useRef(false)
  useEffect(() => {
    isOpen.current = open
    return () => {
      isOpen.current = false
    }
  }, [open])
  const close = () => {
    if (isOpen.current) props.onClose()
  }
  /** Where an upload is the choice: takes the file that is on its way. */
  const arrive = useRef<ReturnType<FieldFiles['expectFile']>>(null)

  const drop = (tile: AssetPickerItem) => {
    if (tile.fileId) moderation.forget(tile.fileId)
    lists.uploads.setItems(without(tile))
    uploads.change(without(tile))
    selected.change(without(tile))
  }
  const sayFull = () => toast.warning(t('maxSelectCount', { count: maxCount }))

  function endLibraryUpload(record: FileRecord, file: File) {
    const tile = uploadedTile(record, kind)
    const forerunner = uploads.end(file)
    if (forerunner) uploads.change(inPlaceOf(forerunner, tile))
    // The temporary tile is swapped in place, which keeps the order of choosing. If it is no
    // longer chosen, the stored tile is chosen only when the selection is empty.
    selected.change((now) => {
      if (now.some(({ key }) => key === forerunner?.key)) return inPlaceOf(forerunner!, tile)(now)
      // What was chosen meanwhile stays.
      return now.length ? now : [tile]
    })
    setUploadError('')
    if (tile.fileId && tile.processingStatus === 'preparing') void moderation.follow(tile.fileId)
  }

  /** Where there is no library, an upload is the choice. */
  function endOnlyUpload(record: FileRecord, file: File) {
    // A refused file never reaches the field, and the picker stays open to show the reason.
    if (isRefused(record)) return fail(record.moderationReason || t('assetUnavailableShort'))
    const told = mediaKindFromContentType(file.type)
    const item = {
      fileURL: record.fileURL ?? '',
      fileName: file.name,
      mimeType: file.type,
      mediaType: told === 'unknown' ? (props.mediaTypes?.[0] ?? 'image') : told,
    }
    setUploadError('')
    // Unlike close, this does not depend on the picker still being open, so a late file is handed
    // over too.
    arrive.current?.(item)
    close()
  }

  return {
    ...lists,
    tiles: (lists.tab === 'official' ? lists.official.items : own).map(withVerdict),
    chosen,
    isChosen,
    isFull,
    sayFull,
    deleting,
    uploadError,
    fail,
    /** Changes with every upload and when it arrives. */
    newestUpload: uploads.tiles[0]?.key,

    toggle(tile: AssetPickerItem) {
      if (isChosen(tile)) selected.change(without(tile))
      else if (isFull) sayFull()
      else selected.choose(tile)
    },

    confirm() {
      const items = chosen.map(({ fileURL, contentType }) => mediaItemAt(fileURL, contentType))
      // The selection starts with everything the field held, which may be more than maxCount; the
      // surplus is cut off here.
      field.give(items.slice(0, maxCount))
      close()
    },

    async remove(tile: AssetPickerItem) {
      // A second press on a tile whose deletion is running does nothing, while other tiles can be
      // deleted at the same time.
      if (disabled || deleting.includes(tile.key)) return
      if (tile.fileId) {
        setDeleting((keys) => [...keys, tile.key])
        const { success, error } = await deleteFileById(tile.fileId)
        setDeleting((keys) => keys.filter((key) => key !== tile.key))
        // The tile stays in the lists and in the selection when the deletion fails.
        if (!success) return fail(error?.message || t('deleteAssetFailed'))
        noteDeletedFile(tile.fileURL)
      }
      drop(tile)
      setUploadError('')
    },

    startUpload([file]: File[]) {
      setUploadError('')
      // Takes the number of this choice at the start, so in a field for one file something chosen
      // later wins over this upload.
      if (!isLibrary) arrive.current = field.expectFile()
      if (!isLibrary || !file) return
      lists.chooseTab('myUpload')
      selected.choose(uploads.start(file))
    },
    endUpload: isLibrary ? endLibraryUpload : endOnlyUpload,

    failUpload(message: string, file: File) {
      // Without a library no temporary tile was made, so there is only the error to tell.
      const tile = uploads.end(file)
      if (tile) drop(tile)
      // The code by which the platform refuses a file.
      const againstRules = message.includes('4451')
      fail(againstRules ? t('fileNotCompliant') : message || t('uploadFailed'))
    },
  }
}
