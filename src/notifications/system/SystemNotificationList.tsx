interface Props {
  locale: string
  /** Stands under the header of the notification centre, which says whether it is in view. */
  embedded?: boolean
  active?: boolean
  markAllReadSignal?: number
}

export function SystemNotificationList(_: Props) {
  return null
}
