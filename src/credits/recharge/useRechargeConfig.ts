import { useEffect, useEffectEvent, useState } from 'react'
import { failure, type ApiResponse } from '#/core/http/apiResponse'
import { normalizeIdText } from '#/core/normalizeIdText'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useTexts } from '#/core/language/texts'
import { useAnswer } from '#/core/requests/useAnswer'
import { getPaymentMethods, getPointPackages, type PointPackage } from '#/data/credits/rechargeApi'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import { useRechargePendingOrderRecord } from '#/data/credits/useRechargePendingOrderRecord'
import { toast } from '#/ui/feedback'
import { pickDefaultRechargePackageId } from './packages/packageTiers'
import { normalizePaymentMethods } from './payment/paymentMethods'

/** How many packages the page shows. */
const MAX_PACKAGES = 6

async function readList<Row>(
  call: Promise<ApiResponse<Row[]>>,
  read: (rows: Row[]) => Row[],
): Promise<ApiResponse<Row[]>> {
  const answer = await call
  if (!answer.success) return answer
  return answer.data ? { ...answer, data: read(answer.data) } : failure(500, '')
}

const readPackages = (rows: PointPackage[]) =>
  rows
    .map((pkg) => ({ ...pkg, id: normalizeIdText(pkg.id) }))
    .sort((one, other) => (one.sortOrder ?? 0) - (other.sortOrder ?? 0))

/** What is sold, how it can be paid, and what of both is chosen. */
export function useRechargeConfig(locale: string) {
  const t = useTexts('rechargePage', locale)
  const restored = useAuthHydration()
  const userId = useCurrentUserId()
  // Who has never bought coins gets more of them: the figures differ by person.
  const key = restored ? `${locale} ${userId}` : null
  const packageList = useAnswer(
    (signal) => readList(getPointPackages({ signal }), readPackages),
    key,
    (before) => before,
  )
  const methodList = useAnswer(
    (signal) => readList(getPaymentMethods({ signal }), normalizePaymentMethods),
    key,
    (before) => before,
  )
  // After a payment, also in another tab, the bonus for the first one is gone from the prices.
  const { record, phase } = useRechargePendingOrderRecord()
  const paidOrder = phase === 'completed' ? record?.orderUUID : undefined
  const renewFigures = useEffectEvent(() => {
    if (packageList.data) packageList.reload()
  })
  useEffect(() => {
    if (paidOrder) renewFigures()
  }, [paidOrder])
  useEffect(() => {
    const renewOnReturn = () => {
      if (document.visibilityState !== 'visible') return
      renewFigures()
      void refreshCreditsBalanceFromApi()
    }
    document.addEventListener('visibilitychange', renewOnReturn)
    return () => document.removeEventListener('visibilitychange', renewOnReturn)
  }, [])
  const [wantedPackageId, setSelectedPackageId] = useState<string | null>(null)
  const [wantedMethod, setSelectedRechargeMethod] = useState('')

  const all = packageList.data ?? []
  const active = all.filter(({ isActive }) => isActive !== false)
  const retentionPackages = active.length ? active : all
  const packages = retentionPackages.filter(({ isHidden }) => !isHidden).slice(0, MAX_PACKAGES)
  // A choice that has vanished from the list gives way to the usual one.
  const selectedPackage =
    retentionPackages.find(({ id }) => id === wantedPackageId) ??
    packages.find(({ id }) => id === pickDefaultRechargePackageId(packages))

  const paymentMethods = methodList.data ?? []
  const selectedMethod =
    paymentMethods.find(({ code }) => code === wantedMethod) ?? paymentMethods[0]

  // When the prices could not be renewed, the earlier ones stay in view, without an error.
  const packagesError = packageList.data ? null : packageList.error
  const methodsError = methodList.error
  useEffect(() => {
    if (packagesError) toast.error(packagesError.message || t('packagesLoadFailed'))
  }, [packagesError, t])
  useEffect(() => {
    if (methodsError) toast.error(methodsError.message || t('loadFailed'))
  }, [methodsError, t])

  const packagesLoaded = packageList.data !== null || !packageList.loading
  const paymentMethodsLoaded = methodList.data !== null || !methodList.loading
  return {
    packages,
    /** The offers show packages that the page itself hides. */
    retentionPackages,
    packagesLoaded,
    packagesFailed: packagesError !== null,
    reloadPackages: packageList.reload,
    selectedPackage,
    setSelectedPackageId,
    paymentMethods,
    paymentMethodsLoaded,
    methodsFailed: methodList.data === null && methodsError !== null,
    reloadMethods: methodList.reload,
    selectedMethod,
    setSelectedRechargeMethod,
    rechargeConfigLoaded: packagesLoaded && paymentMethodsLoaded,
  }
}
