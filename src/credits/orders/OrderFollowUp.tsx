import { RechargePendingOrderPoller } from './RechargePendingOrderPoller'
import { RechargeRetentionReminder } from './RechargeRetentionReminder'

/** What an order leaves behind on every page. */
export default function OrderFollowUp() {
  return (
    <>
      <RechargePendingOrderPoller />
      <RechargeRetentionReminder />
    </>
  )
}
