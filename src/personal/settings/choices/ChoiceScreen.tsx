/*
 * Draws the values of one setting as a group of rows and keeps no state of its own. A press only
 * hands the code to onChoose; the check mark moves when the caller passes another chosen. While
 * saving holds a code, that row shows dots, every row rests and the check mark is hidden, so old
 * and new value are never marked together.
 */
import { Check } from 'lucide-react'
import type { ReactNode } from 'react'
import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { RowCard } from '#/personal/RowCard'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import styles from './ChoiceScreen.module.css'

interface Props {
  title: string
  /** Code and name of what there is to choose from. */
  choices: { code: string; name: string }[]
  /**
   * Compared with each code by strict equality; a value that matches none leaves every row
   * unmarked.
   */
  chosen: string
  /** The choice that is being saved: none can be pressed meanwhile. */
  saving?: string | null
  /**
   * Gets the code of the row that is already chosen as well, since nothing here filters it out.
   */
  onChoose: (code: string) => void
  footer?: ReactNode
}

/** One setting with its few values. */
export function ChoiceScreen({ title, choices, chosen, saving, onChoose, footer }: Props) {
  const locale = useLocale()
  const navigate = useNavigate()
  return (
    <div className={styles.page}>
      <MobilePageHeader
        title={title}
        onBack={() => void navigate(localePath(locale, '/personal/settings'))}
      />
      <div className={`${styles.scroller} overflow-y-auto`}>
        <RowCard role="group" aria-label={title}>
          {choices.map(({ code, name }) => (
            <SteadyButton
              key={code}
              className={styles.row}
              aria-pressed={code === chosen}
              aria-busy={code === saving}
              resting={Boolean(saving)}
              onClick={() => onChoose(code)}
            >
              <span>{name}</span>
              {code === saving && <span aria-hidden>...</span>}
              {code === chosen && !saving && <Check size={18} aria-hidden />}
            </SteadyButton>
          ))}
        </RowCard>
      </div>
      {footer && <div className={styles.footer}>{footer}</div>}
    </div>
  )
}
