import { useTexts } from '#/core/language/texts'
import type { Competition } from '#/data/posts/postTypes'
import type { RewardRuleItem, RewardRules } from './rewardRules'
import styles from './RewardRulesText.module.css'

interface Props {
  competition: Competition
  rules: RewardRules
}

export function RewardRulesText({ competition, rules }: Props) {
  const t = useTexts('community.competition')
  const { sections, ranking, formula } = rules
  const introduction = competition.description || sections[0]?.content
  return (
    <article className={styles.text}>
      <h2 className={styles.headline}>{sections[0]?.title || competition.title}</h2>
      {introduction && <p className={styles.introduction}>{introduction}</p>}
      <Rules items={sections} />
      {(ranking.length > 0 || formula.length > 0) && (
        <section className={styles.panel}>
          <h2 className={styles.heading}>{t('rankTitle')}</h2>
          <p className={styles.quiet}>{t('rankDesc')}</p>
          <Rules items={ranking} isPlain />
          {formula.length > 0 && (
            <div className={styles.formula}>
              <h3>{t('formulaTitle')}</h3>
              {formula.map((line, place) => (
                <p key={place}>{line}</p>
              ))}
            </div>
          )}
        </section>
      )}
      <p className={styles.footer}>{t('rulesFooter')}</p>
    </article>
  )
}

/** Numbered as the backend numbers them: a number may be missing, so this is no ordered list. */
const Rules = ({ items, isPlain }: { items: RewardRuleItem[]; isPlain?: boolean }) =>
  items.length > 0 && (
    <ul className={`${styles.rules} ${isPlain ? styles.plain : ''}`}>
      {items.map(({ id, title, content }, place) => (
        <li key={place} className={styles.rule}>
          <span className={styles.number}>{id}</span>
          <div>
            {title && <h3>{title}</h3>}
            {content && <p className={styles.content}>{content}</p>}
          </div>
        </li>
      ))}
    </ul>
  )
