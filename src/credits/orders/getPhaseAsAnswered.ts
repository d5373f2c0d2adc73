import {
  getRechargePendingOrderPhase,
  type RechargePendingOrderRecord,
} from '#/data/credits/rechargePendingOrder'

/**
 * How an order stood when the backend was last asked. One that has run out since may have been paid
 * in its last minute, so nobody is told "not received" before the backend says so.
 */
export const getPhaseAsAnswered = (record: Partial<RechargePendingOrderRecord> | null) =>
  getRechargePendingOrderPhase(record, record?.checkedAt ?? 0)
