/*
 * Draws a dialog that narrows the styles by output type and category and lists them page by page.
 * Filters and list live in `picker`, which the caller owns, so the dialog keeps no state of its
 * own. A click on a filter calls the picker's setter, and the new list comes back through the
 * props. A click on a card hands its id to `onPick`.
 */
import { Clapperboard, Image, X } from 'lucide-react'
import { useId, useMemo, useRef } from 'react'
import { useLocale } from '#/core/language/locale'
import { normalizeIdText } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import { toolListText } from '#/data/ai-tools/toolReaders'
import { LazyMedia } from '#/media/lazy/LazyMedia'
import { KvModal } from '#/ui/layers/KvModal'
import { PagedItems } from '#/ui/lists/PagedItems'
import { toStyleItem } from './styleItem'
import { ALL, type StylePicker } from './useStylePicker'
import styles from './OneStopStylePickerModal.module.css'

interface Props {
  /**
   * Has to outlive the dialog: the page looks up the chosen style in this same list after the
   * dialog has closed.
   */
  picker: StylePicker
  /**
   * Gets the id as `toStyleItem` made it, not the tool. `onClose` is not called after a pick, so
   * the handler has to close the dialog itself.
   */
  onPick: (id: string) => void
  onClose: () => void
}

/** The dialog in which any style can be found. */
export default function OneStopStylePickerModal({ picker, onPick, onClose }: Props) {
  const locale = useLocale()
  const t = useTexts('creation.oneStopTools')
  const common = useTexts('creation.common')
  const coins = useTexts('creation.aiTool')('pointsUnit')
  // Ties the heading to the dialog, which thereby gets the title as its accessible name.
  const titleId = useId()
  // The list scrolls inside this element rather than with the window, so `PagedItems` is given it
  // as its root.
  const scroller = useRef<HTMLDivElement>(null)

  const { outputType, setOutputType, categories, categoryId, setCategoryId, list } = picker
  const items = useMemo(
    () => list.items.map((tool) => toStyleItem(tool, locale, coins)),
    [list.items, locale, coins],
  )
  // `as const` keeps each `type` as the literal `'image'` or `'video'`; without it they would
  // widen to `string`.
  const outputs = [
    { type: 'image', label: t('styleTabImage'), Icon: Image },
    { type: 'video', label: t('styleTabVideo'), Icon: Clapperboard },
  ] as const
  // `ALL` is no category of the backend and is put first by hand. The other ids are normalised, as
  // the backend may send numbers such as 7, and the pressed tab is found by comparing with `===`.
  const tabs = [
    { id: ALL, label: t('styleCategoryAll') },
    ...categories.map(({ id, displayName }) => ({
      id: normalizeIdText(id),
      label: toolListText(displayName, locale),
    })),
  ]
  return (
    <KvModal
      visible
      maskClosable
      closesOnEscape
      onClose={onClose}
      style={{ zIndex: 'var(--layer-style-picker)', backdropFilter: 'blur(2px)' }}
    >
      <section role="dialog" aria-modal aria-labelledby={titleId} className={styles.panel}>
        <div className={styles.bar}>
          <h2 id={titleId} className={styles.title}>
            {t('styleModalTitle')}
          </h2>
          <button
            type="button"
            className={styles.close}
            aria-label={common('close')}
            onClick={onClose}
          >
            <X size={20} aria-hidden />
          </button>
        </div>
        <div className={styles.outputs}>
          {outputs.map(({ type, label, Icon }) => (
            <button
              key={type}
              type="button"
              className={styles.output}
              aria-pressed={type === outputType}
              onClick={() => setOutputType(type)}
            >
              <Icon size={18} aria-hidden />
              {label}
            </button>
          ))}
        </div>
        <div className={styles.categories}>
          {tabs.map(({ id, label }) => (
            <button
              key={id}
              type="button"
              className={styles.category}
              aria-pressed={id === categoryId}
              onClick={() => setCategoryId(id)}
            >
              {label}
            </button>
          ))}
        </div>
        <div ref={scroller} className={`${styles.list} overflow-y-auto`}>
          <PagedItems
            list={list}
            locale={locale}
            empty={t('styleCategoryEmpty')}
            loadMoreText={t('styleListLoadingMore')}
            noMoreText={t('styleListNoMore')}
            rootRef={scroller}
          >
            <div className={styles.grid}>
              {items.map(({ id, name, costLabel, previewSrc }) => (
                <button key={id} type="button" className={styles.card} onClick={() => onPick(id)}>
                  <span className={styles.frame}>
                    <LazyMedia src={previewSrc} className={styles.cover} loadingHeight={0} />
                  </span>
                  <span className={styles.name}>{name}</span>
                  <span className={styles.cost}>{costLabel}</span>
                </button>
              ))}
            </div>
          </PagedItems>
        </div>
      </section>
    </KvModal>
  )
}
