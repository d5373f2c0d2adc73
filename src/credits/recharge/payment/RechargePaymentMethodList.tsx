import { useTexts } from '#/core/language/texts'
import { ScreenState } from '#/ui/states/ScreenState'
import { getPaymentMethodName, getRechargePaymentIconSrc, isApplePayCode } from './paymentMethods'
import type { RechargeCheckout } from '#/credits/recharge/useRechargeCheckout'
import look from '#/credits/recharge/rechargeLook.module.css'
import styles from './RechargePaymentMethodList.module.css'

interface Props {
  checkout: RechargeCheckout
  locale: string
}

export function RechargePaymentMethodList({ checkout, locale }: Props) {
  const t = useTexts('rechargePage', locale)
  return (
    <section>
      <h2 className={styles.title}>{t('methodTitle')}</h2>
      {checkout.methodsFailed ? (
        <ScreenState is="error" text={t('loadFailed')} onRetry={checkout.reloadMethods} />
      ) : checkout.paymentMethods.length ? (
        <div className={styles.methods}>
          {checkout.paymentMethods.map((method) => {
            const icon = getRechargePaymentIconSrc(method.code)
            const isChosen = method === checkout.selectedMethod
            return (
              <button
                key={method.code}
                type="button"
                className={`${styles.method} ${isChosen ? look.chosen : look.card}`}
                aria-pressed={isChosen}
                disabled={checkout.submitting || !checkout.rechargeConfigLoaded}
                onClick={() => checkout.setSelectedRechargeMethod(method.code)}
              >
                {icon && (
                  <img
                    src={icon}
                    alt=""
                    className={isApplePayCode(method.code) ? styles.wide : ''}
                  />
                )}
                {getPaymentMethodName(method)}
              </button>
            )
          })}
        </div>
      ) : checkout.paymentMethodsLoaded ? (
        <p className={styles.empty}>{t('emptyMethods')}</p>
      ) : (
        <div className={styles.methods}>
          {[1, 2, 3, 4].map((place) => (
            <div key={place} className={`${styles.method} ${look.card} ${look.waiting}`} />
          ))}
        </div>
      )}
    </section>
  )
}
