/** Reminds of an offer that is about to run out. */
export function RechargeRetentionReminder() {
  return null
}
