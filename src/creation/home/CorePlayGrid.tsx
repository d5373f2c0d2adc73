/*
 * Draws the entry cards of the creation home and the placeholders shown while they load. Both use
 * the same heading, grid and card classes, so swapping one for the other keeps the layout. A click
 * hands the whole card back to the caller, which decides where it leads.
 */
import { useTexts } from '#/core/language/texts'
import { LazyMedia } from '#/media/lazy/LazyMedia'
import { COMIC_SCRIPTS } from '#/navigation/paths/toolPaths'
import { KvSpin } from '#/ui/states/KvSpin'
import type { CorePlayCard } from './corePlays'
import styles from './CorePlayGrid.module.css'

interface Props {
  label: string
  items: CorePlayCard[]
  onItemClick: (card: CorePlayCard) => void
  isScrolling?: boolean
}

/** The big entry cards of the creation home. */
export function CorePlayGrid({ label, items, onItemClick, isScrolling }: Props) {
  return (
    <section>
      <h2 className={styles.heading}>{label}</h2>
      <div className={styles.grid}>
        {items.map((card, place) => {
          // Its page is being rebuilt.
          const isClosed = card.name === COMIC_SCRIPTS
          // A card with `peCover` renders two pictures, marked wide and narrow for the style sheet
          // to choose between. Without one, the single cover gets no extra class, as an undefined
          // `className` falls back to the empty text.
          const cover = (src: string, className = '') => (
            <LazyMedia
              src={src}
              className={`${styles.cover} ${className}`}
              loadingHeight={0}
              isScrolling={isScrolling}
            />
          )
          // A disabled button fires no click, so `onItemClick` never receives the closed card. The
          // badge goes by position: whichever card comes first wears it.
          return (
            <button
              key={card.id}
              type="button"
              className={styles.card}
              disabled={isClosed}
              onClick={() => onItemClick(card)}
            >
              {cover(card.cover, card.peCover && styles.wide)}
              {card.peCover && cover(card.peCover, styles.narrow)}
              {place === 0 && <span className={styles.badge}>推荐</span>}
              <span className={styles.words}>
                <span className={styles.title}>{card.title}</span>
                {card.subTitle && <span className={styles.subTitle}>{card.subTitle}</span>}
              </span>
              {isClosed && <span className={styles.closed}>升级中...</span>}
            </button>
          )
        })}
      </div>
    </section>
  )
}

/** As many as there usually are, so that what lies below does not move when the cards come. */
const PLACES = 8

/**
 * The first of the 8 places carries the spinner and the status role, the other 7 are bare boxes,
 * so a screen reader announces the loading once.
 */
export function CorePlayPlaces({ label }: { label: string }) {
  const loading = useTexts('creation.common')('loading')
  return (
    <section>
      <h2 className={styles.heading}>{label}</h2>
      <div className={styles.grid}>
        <div className={styles.card} aria-busy aria-label={loading} role="status">
          <span className={styles.waiting}>
            <KvSpin />
            {loading}
          </span>
        </div>
        {Array.from({ length: PLACES - 1 }, (_, place) => (
          <div key={place} className={styles.card} />
        ))}
      </div>
    </section>
  )
}
