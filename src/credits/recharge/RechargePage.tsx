import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useSignInGate } from '#/core/session/useSignInGate'
import { useSignInPrompt } from '#/core/session/useSignInPrompt'
import { currentUserId } from '#/core/session/currentUser'
import { useTexts } from '#/core/language/texts'
import { claimRechargeFifteenMinuteRetentionForRecharge } from '#/data/credits/rechargeRetention'
import { HeaderIconButton } from '#/header/HeaderIconButton'
import { HistoryButton } from '#/header/HistoryButton'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { buildFeedbackPagePath } from '#/navigation/paths/feedbackPath'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { useRetentionOffers } from '../orders/offers/useRetentionOffers'
import { formatRechargePackagePrice } from './packages/packageFigures'
import { ProcessingOverlay } from './payment/ProcessingOverlay'
import { RechargeEstimate } from './packages/RechargeEstimate'
import { RechargePackageList } from './packages/RechargePackageList'
import { RechargePaymentMethodList } from './payment/RechargePaymentMethodList'
import { RechargeWalletCard } from './RechargeWalletCard'
import { usePaymentInquiry } from './payment/usePaymentInquiry'
import { useRechargeCheckout } from './useRechargeCheckout'
import look from './rechargeLook.module.css'
import styles from './RechargePage.module.css'

const RechargeRetentionOfferModal = lazyLayer(
  () => import('../orders/offers/RechargeRetentionOfferModal'),
)
const RechargePaymentInquiryModal = lazyLayer(() => import('./payment/RechargePaymentInquiryModal'))

/** Where coins are bought. */
export default function RechargePage() {
  const locale = useLocale()
  const t = useTexts('rechargePage')
  const navigate = useNavigate()
  const signedIn = useSignInGate()
  const checkout = useRechargeCheckout(locale)
  const inquiry = usePaymentInquiry(locale, checkout)
  const { selectedPackage, rechargeConfigLoaded } = checkout
  const { offer, ...offers } = useRetentionOffers({
    ...checkout,
    mayHoldBack: !checkout.submitting && !checkout.hasSubmittedOrder && !inquiry.isSettled,
    pay: async (pkg, scenario) =>
      inquiry.isOvertaken() ||
      (await inquiry.whileProcessing(() => checkout.rechargePackage(pkg, scenario))) !== 'failed',
  })
  const isAsking = inquiry.isAsking && !offer
  useSignInPrompt()

  const pay = () => {
    if (!signedIn() || inquiry.asksFirst()) return
    void inquiry.whileProcessing(() => checkout.rechargePackage(selectedPackage))
  }
  const giveUpPayment = () => {
    const unpaidOrder = claimRechargeFifteenMinuteRetentionForRecharge(currentUserId())
    if (unpaidOrder) offers.openUnpaidOrderOffer(unpaidOrder)
    else checkout.cancelPayment()
  }
  const price = formatRechargePackagePrice(
    selectedPackage?.price,
    selectedPackage?.currency,
    t('defaultCurrency'),
  )

  return (
    <div className={styles.page}>
      <MobilePageHeader
        locale={locale}
        title={t('pageTitle')}
        onBack={() => void offers.requestLeave()}
        rightArea={
          <>
            <HeaderIconButton
              aria-label={t('customerService')}
              onClick={() => void navigate(buildFeedbackPagePath(locale, 'recharge'))}
            >
              <img src="/svg/headphones.svg" alt="" width={22} height={22} />
            </HeaderIconButton>
            <HistoryButton
              ariaLabel={t('generationHistory')}
              onClick={() => void navigate(localePath(locale, '/creation/tasks?tab=records'))}
            />
          </>
        }
      />
      <div className={`${styles.scroller} overflow-y-auto`}>
        <div className={styles.column}>
          <RechargeWalletCard locale={locale} />
          <picture>
            {/* On a laptop the wallet and the packages fit into the window with it. */}
            <source
              media="(min-width: 1024px) and (max-height: 800px)"
              srcSet="/images/recharge-promo-banner-flat.webp"
              width={688}
              height={105}
            />
            <img
              className={styles.banner}
              src="/images/recharge-promo-banner.webp"
              alt=""
              width={361}
              height={128}
              fetchPriority="high"
              draggable={false}
            />
          </picture>
          <RechargeEstimate
            pkg={selectedPackage}
            locale={locale}
            isKnown={checkout.packagesLoaded && !checkout.packagesFailed}
          />
          <RechargePackageList checkout={checkout} locale={locale} />
          <RechargePaymentMethodList checkout={checkout} locale={locale} />
          <section className={styles.notes}>
            <h2>{t('rechargeNotesTitle')}</h2>
            <p className={look.accent}>{t('rechargeNote2')}</p>
          </section>
        </div>
      </div>
      <div className={styles.foot}>
        <SteadyButton
          className={`${look.cta} ${styles.column}`}
          resting={
            checkout.submitting ||
            !rechargeConfigLoaded ||
            !selectedPackage?.id ||
            !checkout.selectedMethod
          }
          onClick={pay}
        >
          {rechargeConfigLoaded ? t('payRechargeCoins', { price }) : t('loadingConfig')}
        </SteadyButton>
      </div>
      {inquiry.isProcessing && <ProcessingOverlay text={t('processing')} />}
      <WhenFirst wanted={offer !== null} onClose={offers.doWithoutOffer}>
        {offer && <RechargeRetentionOfferModal {...offer} />}
      </WhenFirst>
      <WhenFirst wanted={isAsking} onClose={inquiry.putOff}>
        {isAsking && (
          <RechargePaymentInquiryModal
            locale={locale}
            busy={inquiry.isBusy}
            onClose={() => void inquiry.closeQuestion(giveUpPayment)}
            onContinue={() => void inquiry.continuePayment()}
            onCompleted={() => void inquiry.confirmPayment()}
          />
        )}
      </WhenFirst>
    </div>
  )
}
