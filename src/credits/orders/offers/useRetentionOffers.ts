import { useEffect, useRef, useState } from 'react'
import { localePath, useLocale } from '#/core/language/locale'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useTexts } from '#/core/language/texts'
import type { PointPackage, RetentionScenario } from '#/data/credits/rechargeApi'
import type { RechargeFifteenMinuteRetentionRecord } from '#/data/credits/rechargeRetention'
import { showFailure } from '#/ui/feedback'
import { pickDefaultRetentionPackageId } from '#/credits/recharge/packages/packageTiers'
import { hadLeaveOffer, noteLeaveOffer, reportLeaveOffer } from './leaveOffer'
import {
  dismissUnpaidOrderOffer,
  reportDismissedOffer,
  reportUnpaidOrderOffer,
} from './unpaidOrderOffer'
import { useLeaveEligibility } from './useLeaveEligibility'
import { useRechargeLeaveGuard } from './useRechargeLeaveGuard'

/** What the recharge page knows and does; most of it comes as it is from its checkout. */
interface Shop {
  /** False once something was ordered, and while it is: nobody who pays is held back. */
  mayHoldBack: boolean
  retentionPackages: PointPackage[]
  selectedPackage: PointPackage | undefined
  setSelectedPackageId: (id: string) => void
  setSelectedRechargeMethod: (code: string) => void
  /** Orders a package and leads to its payment; false when that failed, after saying why. */
  pay: (pkg: PointPackage, scenario: RetentionScenario) => Promise<boolean>
  /** Forgets the payment that is under way. */
  cancelPayment: () => void
}

const reports = { leave: reportLeaveOffer, '15min': reportUnpaidOrderOffer }

/** The way out of the recharge page: who turns away there gets an offer, once for each reason. */
export function useRetentionOffers(shop: Shop) {
  const locale = useLocale()
  const t = useTexts('rechargePage')
  const userId = useCurrentUserId()
  const [made, setMade] = useState<{ scenario: RetentionScenario; userId: string } | null>(null)
  // An offer made to the last user is not shown to the next one.
  const scenario = made?.userId === userId ? made.scenario : null
  const isOpen = useRef(false)
  const show = (next: RetentionScenario | null) => {
    isOpen.current = next !== null
    setMade(next && { scenario: next, userId })
  }

  const isEligible = useLeaveEligibility(userId, shop.selectedPackage?.id)
  const guard = useRechargeLeaveGuard({
    fallbackHref: localePath(locale, '/creation'),
    shouldBlockLeave: async () =>
      shop.mayHoldBack && (scenario === 'leave' || !hadLeaveOffer(userId)) && (await isEligible()),
    onLeaveBlocked: () => {
      const suggested = pickDefaultRetentionPackageId(shop.retentionPackages)
      if (suggested) shop.setSelectedPackageId(suggested)
      noteLeaveOffer(userId)
      show('leave')
      void reportLeaveOffer(userId)
    },
    onForcedLeave: () => void reportLeaveOffer(userId),
  })

  // What the backend could not be told last time.
  useEffect(() => {
    if (!userId) return
    if (hadLeaveOffer(userId)) void reportLeaveOffer(userId)
    void reportDismissedOffer(userId)
  }, [userId])

  const leave = (from: RetentionScenario) => {
    if (from === '15min') {
      dismissUnpaidOrderOffer(userId)
      shop.cancelPayment()
    }
    void reports[from](userId)
    show(null)
    guard.continueLeave()
  }

  /** Who has only closed the question about a payment does not leave because an offer is missing. */
  const doWithout = (from: RetentionScenario) => {
    if (from === 'leave') return leave(from)
    shop.cancelPayment()
    show(null)
  }

  const pay = async (pkg: PointPackage, from: RetentionScenario) => {
    const refusal = await reports[from](userId)
    // Nobody who has left meanwhile wants to pay.
    if (!isOpen.current) return
    if (refusal) return showFailure(refusal, t('loadFailed'))
    show(null)
    guard.resetLeaveAttempt()
    if (!(await shop.pay(pkg, from))) show(from)
  }

  return {
    /** For the page's own back button. */
    requestLeave: guard.requestLeave,
    /** For an order that was left unpaid, with the record claimed for it. */
    openUnpaidOrderOffer: (record: RechargeFifteenMinuteRetentionRecord) => {
      shop.setSelectedPackageId(record.packageId)
      shop.setSelectedRechargeMethod(record.paymentMethod)
      show('15min')
      void reportUnpaidOrderOffer(userId)
    },
    /** For when the offer can not be shown. */
    doWithoutOffer: () => scenario && doWithout(scenario),
    /** What `RechargeRetentionOfferModal` shows; null while there is no offer. */
    offer: scenario && {
      packages: shop.retentionPackages,
      selectedPackageId: shop.selectedPackage?.id,
      onSelectPackage: shop.setSelectedPackageId,
      onLeave: () => leave(scenario),
      onPay: (pkg: PointPackage) => pay(pkg, scenario),
    },
  }
}
