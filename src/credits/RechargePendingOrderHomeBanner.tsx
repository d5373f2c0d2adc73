/** Tells on the creation home how an open order stands. */
export function RechargePendingOrderHomeBanner() {
  return null
}
