/** Follows an open order until it is paid. */
export function RechargePendingOrderPoller() {
  return null
}
