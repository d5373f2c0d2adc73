import { safeLocal } from '#/core/safeStorage'
import { userIdOf } from '#/core/session/currentUser'
import { ownKey } from '#/core/session/ownStorage'
import { useUserStore } from '#/core/session/useUserStore'

export const PENDING_ORDER_KEY = 'mivoai_recharge_pending_order_v1'

/** Whether this device knows an order of the signed-in user. Without one, the code for it is not loaded. */
export const useHasPendingOrder = () =>
  useUserStore((session) => {
    const userId = userIdOf(session)
    return userId !== '' && safeLocal.get(ownKey(PENDING_ORDER_KEY, userId)) !== null
  })
