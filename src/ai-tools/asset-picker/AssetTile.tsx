/*
 * Renders one picture or video as a face button, with its extras laid beside the button. The
 * processing status splits the display in two: a tile without one may show its check, its tag and
 * the menu for deleting, while a tile with one shows a text about its state instead. Presses and
 * deletions are only passed on through the callbacks, so the component keeps no state of its own.
 */
import { Check, Ellipsis } from 'lucide-react'
import { useTexts } from '#/core/language/texts'
import { LazyMedia } from '#/media/lazy/LazyMedia'
import { DropdownMenu } from '#/ui/layers/DropdownMenu'
import { KvButton } from '#/ui/controls/KvButton'
import { KvSpin } from '#/ui/states/KvSpin'
import type { AssetPickerItem } from './assetTiles'
import { processingText } from './processingText'
import styles from './AssetTile.module.css'

interface Props {
  tile: AssetPickerItem
  name: string
  locale: string
  /**
   * The check appears only on a tile without a status, but aria-pressed tells it in either case.
   */
  chosen: boolean
  /** One of the person's uploads, which can be deleted. */
  isOwn: boolean
  isDeleting: boolean
  disabled?: boolean
  onPress: () => void
  onDelete: () => void
}

export function AssetTile({ tile, name, locale, chosen, isDeleting, onDelete, ...props }: Props) {
  const t = useTexts('creation.aiTool', locale)
  const { processingStatus, tag } = tile
  // Rejection is the one status that comes with a delete button, and that button does not ask for
  // isOwn as the menu does.
  const isRejected = processingStatus === 'rejected'
  // Holds back both ways of deleting, the button and the menu, while a deletion runs or the picker
  // is disabled.
  const isLocked = isDeleting || props.disabled
  return (
    <div className={styles.tile}>
      <button
        type="button"
        className={styles.face}
        aria-label={name}
        aria-pressed={chosen}
        onClick={props.onPress}
      >
        <LazyMedia
          src={tile.fileURL}
          // While it is uploaded its address is a "blob:", which does not tell the type.
          mediaType={processingStatus && tile.contentType}
          loadingHeight={0}
          className={styles.picture}
        />
        {!processingStatus && chosen && (
          <span className={styles.check}>
            <Check size={14} strokeWidth={3} aria-hidden />
          </span>
        )}
      </button>
      {!processingStatus && tag && <span className={styles.tag}>{tag}</span>}
      {processingStatus && (
        <div className={`${styles.state} ${isRejected ? styles.rejected : ''}`}>
          {!isRejected && processingStatus !== 'passed' && <KvSpin />}
          <p>{processingText(tile, t)}</p>
          {isRejected && (
            <KvButton
              className={styles.delete}
              disabled={isLocked}
              busy={isDeleting}
              onClick={onDelete}
            >
              {t('deleteAsset')}
            </KvButton>
          )}
        </div>
      )}
      {!processingStatus && props.isOwn && (
        <div className={styles.corner}>
          <DropdownMenu
            label="more"
            disabled={isLocked}
            className={styles.more}
            entries={[{ key: 'delete', label: t('deleteAsset'), danger: true, onSelect: onDelete }]}
          >
            {isDeleting ? <KvSpin size={16} /> : <Ellipsis size={16} aria-hidden />}
          </DropdownMenu>
        </div>
      )}
    </div>
  )
}
