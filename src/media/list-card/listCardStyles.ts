import styles from './listCardStyles.module.css'

/** Between the columns and the cards of list waterfalls, in px. */
export const LIST_WATERFALL_GAP = 8

/** Moves the type badge into the corner of a list card. */
export const LIST_MEDIA_CARD_TYPE_BADGE_CLASS = styles.badge!

const joined = (...names: unknown[]) =>
  names.filter((name) => typeof name === 'string' && name).join(' ')

export const listMediaCardShellClassName = (...extra: unknown[]) => joined(styles.shell, ...extra)

export const listMediaCardTitleClassName = (...extra: unknown[]) => joined(styles.text, ...extra)

/** "singleColumn" for cards that take the whole width, "waterfall" for those in columns. */
export const listMediaCardAuthorClassName = (
  mode: 'singleColumn' | 'waterfall',
  ...extra: unknown[]
) => joined(styles.text, styles.author, mode === 'singleColumn' && styles.wide, ...extra)
