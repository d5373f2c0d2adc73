import styles from './ActivityBanner.module.css'

interface Props {
  /** From 768 px on, and below. */
  pictures: [wide: string, narrow: string]
  alt: string
  title: string
  text: string
  onClick: () => void
}

/** A picture that leads to something that is going on; the words stand on its calm side. */
export function ActivityBanner({ pictures: [wide, narrow], alt, title, text, onClick }: Props) {
  return (
    <button type="button" className={styles.banner} onClick={onClick}>
      <picture>
        <source media="(min-width: 768px)" srcSet={wide} />
        <img src={narrow} alt={alt} loading="lazy" className={styles.picture} />
      </picture>
      <span className={styles.words}>
        <span className={styles.title}>{title}</span>
        <span className={styles.text}>{text}</span>
      </span>
    </button>
  )
}

/** Keeps a banner's place until it is known whether there is one. */
export const ActivityBannerPlace = () => <div className={styles.banner} />
