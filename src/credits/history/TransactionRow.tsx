/*
 * Draws one entry of the history: what it was for, its reference and time, then the amount and the
 * balance after it. An empty reference or date leaves out its whole line.
 */
import { useTexts } from '#/core/language/texts'
import type { CreditsTransaction } from './creditsTransaction'
import { amountText, coinsText, dateText } from './transactionTexts'
import styles from './TransactionRow.module.css'

interface Props {
  entry: CreditsTransaction
  locale: string
}

export function TransactionRow({ entry, locale }: Props) {
  const t = useTexts('creditsHistoryPage', locale)
  // A null `balanceAfter` was no finite number in the answer and shows as a dash, while a balance
  // of 0 is written out.
  const { description, reference, time, balanceAfter } = entry
  // Its `kind` also names a class of the style sheet, so a new kind needs a class there.
  const amount = amountText(entry, locale)
  const date = dateText(time, locale)
  return (
    <li className={styles.row}>
      <div className={styles.what}>
        <p>{description}</p>
        {reference && (
          <p className={styles.detail}>
            {t('referenceIdPrefix')}
            {reference}
          </p>
        )}
        {date && <p className={styles.detail}>{date}</p>}
      </div>
      <div className={styles.coins}>
        <p className={`${styles.amount} ${styles[amount.kind]}`}>{amount.text}</p>
        <p className={styles.detail}>
          {balanceAfter === null ? '—' : `${t('balanceShort')} ${coinsText(balanceAfter, locale)}`}
        </p>
      </div>
    </li>
  )
}
