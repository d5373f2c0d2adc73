/*
 * Draws the tabs and the grid of tiles from the state of the picker and reports presses back to
 * it; nothing is remembered here. The scrolling element serves twice: it is moved to the top on a
 * change, and the paged list gets it as the root for noticing that its end comes near.
 */
import { useEffect, useRef } from 'react'
import { useTexts } from '#/core/language/texts'
import { KvButton } from '#/ui/controls/KvButton'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'
import { PagedItems } from '#/ui/lists/PagedItems'
import { AssetTile } from './AssetTile'
import type { useAssetPicker } from './useAssetPicker'
import type { AssetTab } from './useAssetLists'
import styles from './AssetLibrary.module.css'

interface Props {
  picker: ReturnType<typeof useAssetPicker>
  locale: string
  disabled?: boolean
}

/** The assets of the tool and the person's own uploads, to choose from. */
export function AssetLibrary({ picker, locale, disabled }: Props) {
  const t = useTexts('creation.aiTool', locale)
  const words = useTexts('creation.common', locale)
  const { tab, tiles, shown, error, newestUpload } = picker

  const grid = useRef<HTMLDivElement>(null)
  // Runs when newestUpload changes, so a further upload scrolls up again, while other renders
  // leave the place alone. Without an upload nothing moves.
  useEffect(() => {
    if (newestUpload) grid.current?.scrollTo({ top: 0, behavior: 'smooth' })
  }, [newestUpload])

  // The official tab is there only if the tool has assets to offer, the person's own uploads in
  // either case.
  const tabs = [
    ...(picker.hasOfficial ? [{ id: 'official', label: t('officialTab') }] : []),
    { id: 'myUpload', label: t('myUploadTab') },
  ]
  // Until the library has answered, nobody knows which tabs there are.
  const isFirstLook = tab === 'official' && shown.loading && !tiles.length
  // One tile that is still being processed is enough to take the loading text away from the end of
  // the list.
  const isProcessing = tiles.some(({ processingStatus }) => processingStatus)
  return (
    <>
      <div className={isFirstLook ? styles.unknown : ''}>
        <SlidingTabBar
          tabs={tabs}
          activeKey={tab}
          onChange={(id) => {
            // The cast holds because the bar is only given the two ids above.
            picker.chooseTab(id as AssetTab)
            // Both tabs share one scrolling element, which would otherwise keep the offset of the
            // tab just left.
            grid.current?.scrollTo({ top: 0 })
          }}
          navClassName={styles.tabs}
        />
      </div>
      {error && (
        <div role="alert" className={styles.error}>
          {error}
          <KvButton onClick={() => void shown.loadMore()}>{words('retry')}</KvButton>
        </div>
      )}
      <div ref={grid} className={`${styles.scroll} overflow-y-auto`}>
        <PagedItems
          list={shown}
          count={tiles.length}
          locale={locale}
          empty={t('noSelectableAssets')}
          loadMoreText={isProcessing ? null : words('loading')}
          noMoreText={null}
          failedText={null}
          rootRef={grid}
          rootMargin="80px 0px"
        >
          <div className={styles.grid}>
            {tiles.map((tile, place) => (
              <AssetTile
                key={tile.key}
                tile={tile}
                name={`${t('assetImageAlt')} ${place + 1}`}
                locale={locale}
                chosen={picker.isChosen(tile)}
                isOwn={tab === 'myUpload'}
                isDeleting={picker.deleting.includes(tile.key)}
                disabled={disabled}
                onPress={() => picker.toggle(tile)}
                onDelete={() => void picker.remove(tile)}
              />
            ))}
          </div>
        </PagedItems>
      </div>
    </>
  )
}
