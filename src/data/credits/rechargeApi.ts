import { api } from '#/core/addresses/apiPath'
import { getAs, postAs } from '#/core/http/getAs'
import type { CallOptions } from '#/core/http/http'
import { listReader, recordReader } from '#/core/readRecord'

/** Figures come as numbers or as texts. */
export type Figure = number | string | null

/** Coins for sale. */
export interface PointPackage {
  id: string
  name?: string
  description?: string
  price?: Figure
  currency?: string
  points?: Figure
  bonusPoints?: Figure
  bonusFixed?: Figure
  totalPoints?: Figure
  firstRechargeBonusPoints?: Figure
  bonusRatio?: Figure
  firstRechargeBonusRatio?: Figure
  sortOrder?: number
  isActive?: boolean
  isHidden?: boolean
  isDefaultForRetention?: boolean
}

export interface PaymentMethod {
  code: string
  displayName?: string
  sortOrder?: number
}

/** "leave" is for who turns away from the shop, "15min" for who has left an order unpaid. */
export type RetentionScenario = 'leave' | '15min'

export interface RechargeOrder {
  orderUUID?: string
  /** The outside page where the order is paid; absent for one that is paid already. */
  payURL?: string
  amount?: Figure
  currency?: string
  createdAt?: string
  expiresAt?: string
  status?: string
}

export interface RechargeOrderStatus {
  status?: string
  isCompleted?: boolean
  expiresAt?: string
  completedAt?: string
  createdAt?: string
  amount?: Figure
  currency?: string
  paymentMethod?: string
}

export interface OfferedPackage {
  price?: Figure
  currency?: string
  totalPoints?: Figure
  basePoints?: Figure
  originalBonusPoints?: Figure
  firstRechargeBonusPoints?: Figure
  extraRetentionPoints?: Figure
  extraRetentionRatio?: Figure
}

export interface RechargeRetentionOffer {
  eligible?: boolean
  /** Missing until the offer is made, where the backend works it out only then. */
  package?: OfferedPackage | null
}

interface RechargeOrderRequest {
  packageId: string
  paymentMethod: string
  retentionScenario?: RetentionScenario
  /** Where the payment page leads back to. */
  successUrl: string
  sourcePageKey: string
  sourcePageName?: string
}

interface EligibilityQuery {
  scenario: RetentionScenario
  orderUUID?: string
  packageId?: string
  currentPageType?: 'creation' | 'personal'
}

const readPackages = listReader(
  recordReader<PointPackage>({
    texts: ['name', 'description', 'currency'],
    counts: ['sortOrder'],
  }),
)

const readMethods = listReader(
  recordReader<PaymentMethod>({ texts: ['code', 'displayName'], counts: ['sortOrder'] }),
)

const readOrder = recordReader<RechargeOrder>({
  texts: ['orderUUID', 'currency', 'createdAt', 'expiresAt', 'status'],
  addresses: ['payURL'],
})

const readOrderStatus = recordReader<RechargeOrderStatus>({
  texts: ['status', 'expiresAt', 'completedAt', 'createdAt', 'currency', 'paymentMethod'],
})

const readOffer = recordReader<RechargeRetentionOffer>({
  others: { package: recordReader<OfferedPackage>({ texts: ['currency'] }) },
})

export const getPointPackages = (options?: CallOptions) =>
  getAs(readPackages, '/point-packages', undefined, options)

export const getPaymentMethods = (options?: CallOptions) =>
  getAs(readMethods, '/payments/methods', undefined, options)

export const createRechargeOrder = (order: RechargeOrderRequest) =>
  postAs(readOrder, '/payments/recharge', order)

export const getRechargeOrderStatus = (orderUUID: string) =>
  getAs(readOrderStatus, api`/payments/orders/${orderUUID}`)

export const getRechargeRetentionEligibility = (query: EligibilityQuery) =>
  getAs(readOffer, '/payments/retention/eligibility', { ...query })

/** Tells the backend that the person has seen their offer, which is made only once. */
export const consumeRechargeRetention = (
  offer: { scenario: 'leave' } | { scenario: '15min'; orderUUID: string },
) => postAs(readOffer, '/payments/retention/consume', offer)
