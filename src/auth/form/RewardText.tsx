import styles from './RewardText.module.css'

interface Props {
  /** With or without the placeholder "{amount}". */
  title: string
  /** The bare number, for a title that has its own word for the coins. */
  amount: string
  /** The number with its unit, for one that has none. */
  amountWithUnit: string
}

export function RewardText({ title, amount, amountWithUnit }: Props) {
  const [before, after] = title.split('{amount}')
  return (
    <span>
      {before}
      {after === undefined && ' '}
      <b className={styles.amount}>{after === undefined ? amountWithUnit : amount}</b>
      {after}
    </span>
  )
}
