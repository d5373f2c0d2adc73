import { ChevronDown } from 'lucide-react'
import { useId } from 'react'
import { useTexts } from '#/core/language/texts'
import { PublishSectionTitle } from '#/publish/PublishSectionTitle'
import type { CompetitionOption } from './usePublishOptions'
import styles from './CompetitionSection.module.css'

interface Props {
  competitions: CompetitionOption[]
  /** The post is to enter one that is not known yet. */
  isAwaited: boolean
  /** "" for none. */
  value: string
  onChange: (value: string) => void
  /** An entry stays in its competition, or out of it. */
  isEditing: boolean
}

export function CompetitionSection({ competitions, isAwaited, value, onChange, isEditing }: Props) {
  const t = useTexts('publish')
  const common = useTexts('creation.common')
  const titleId = useId()
  const noteId = useId()
  return (
    <section>
      <PublishSectionTitle id={titleId} title={t('joinCompetition')} en="Topic" />
      <div className={styles.box}>
        <select
          aria-labelledby={titleId}
          aria-describedby={isEditing ? noteId : undefined}
          value={value}
          disabled={isEditing}
          onChange={({ target }) => onChange(target.value)}
        >
          <option value="">
            {isAwaited ? common('loading') : (t('noCompetition') ?? '不参与大赛')}
          </option>
          {competitions.map((competition) => (
            <option key={competition.value} value={competition.value}>
              {competition.label}
            </option>
          ))}
        </select>
        <ChevronDown size={16} aria-hidden />
      </div>
      {isEditing && (
        <p id={noteId} className={styles.note}>
          {t('competitionLockedEdit') ?? 'Competition cannot be changed while editing'}
        </p>
      )}
    </section>
  )
}
