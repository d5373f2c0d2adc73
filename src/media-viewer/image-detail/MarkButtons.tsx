import { formatCount } from '#/core/format/formatCount'
import { useTexts } from '#/core/language/texts'
import type { Mark } from '#/data/engagement/markChanges'
import { ActionSvgIcon } from '#/ui/ActionSvgIcon'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import styles from './MarkButtons.module.css'

interface MarkControl extends Mark {
  /** The last change of it is under way. */
  isSending: boolean
  toggle: () => void
}

export interface Marks {
  like: MarkControl
  favorite: MarkControl
}

function MarkButton({ icon, label, mark }: { icon: string; label: string; mark: MarkControl }) {
  return (
    <SteadyButton
      className={styles.mark}
      aria-pressed={mark.isOn}
      resting={mark.isSending}
      onClick={mark.toggle}
    >
      <ActionSvgIcon src={`/images/media-viewer/${icon}.svg`} active={mark.isOn} />
      <span className="visually-hidden">{label}</span>
      {formatCount(mark.count)}
    </SteadyButton>
  )
}

/** Like and favourite of what is shown, each over its count. */
export function MarkButtons({ like, favorite }: Marks) {
  const t = useTexts('personal')
  return (
    <>
      <MarkButton icon="like" label={t('likes')} mark={like} />
      <MarkButton icon="collection" label={t('home.tabFavorites')} mark={favorite} />
    </>
  )
}
