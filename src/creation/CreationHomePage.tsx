/*
 * Puts the creation home together from hooks that load its data and components that draw it.
 * Slides, core plays and templates arrive separately; pure functions turn the latter two into
 * cards and rows for the current language. The scroll container's ref is shared by the reveal,
 * scroll, ready and pull-to-refresh logic, and the template rows are drawn only once `useReveal`
 * says so. Clicks on slides, cards and rows all go through `links`, which can also open the email
 * verification dialog.
 */
import { useMemo, useRef, useState } from 'react'
import { lazyExtra } from '#/core/lazyExtra'
import { useLocale } from '#/core/language/locale'
import { isNativeShell } from '#/core/native/shell'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useHasPendingOrder } from '#/data/credits/useHasPendingOrder'
import { lazyAd } from '#/growth/ads/lazyAd'
import { StudioSectionHeader } from '#/header/StudioSectionHeader'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { ScreenState } from '#/ui/states/ScreenState'
import { BannerCarousel } from '#/media/carousel/BannerCarousel'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { CorePlayGrid, CorePlayPlaces } from './home/CorePlayGrid'
import { corePlayCards } from './home/corePlays'
import { hotTemplateCategories } from './home/hotTemplates'
import { CheckinBanner, InvitationBanner } from './home/HomeActivities'
import { PullToRefresh } from '#/ui/lists/PullToRefresh'
import { useHomeLists } from './home/useHomeLists'
import { useHomeLinks } from './home/useHomeLinks'
import { useHomeReady } from './home/useHomeReady'
import { useHomeScroll } from './home/useHomeScroll'
import { useHomeSlides } from './home/useHomeSlides'
import { useReveal } from './home/useReveal'
import styles from './CreationHomePage.module.css'

/**
 * The same placeholder goes to `lazyExtra` and to `BrowserOnly` below, so the box looks alike
 * whichever of them is waiting.
 */
const rowsPlace = <div className={styles.rowsPlace} />
const HotTemplateExpandedSection = lazyExtra(
  () => import('./home/hot-templates/HotTemplateExpandedSection'),
  rowsPlace,
)
const HomePopupAd = lazyAd(() => import('#/growth/ads/dialogs/HomePopupAd'))
const RechargePendingOrderHomeBanner = lazyExtra(
  () => import('#/credits/orders/RechargePendingOrderHomeBanner'),
)
const EmailVerificationHomePrompt = lazyExtra(() => import('./home/EmailVerificationHomePrompt'))
const EmailVerificationModal = lazyLayer(
  () => import('#/auth/email-verification/EmailVerificationModal'),
)

/** The page that the product opens on: the ways into everything that can be made here. */
export default function CreationHomePage() {
  const locale = useLocale()
  const t = useTexts('creation')
  // The page scrolls inside this element, not in the window, so everything that follows scrolling
  // needs this ref. It is null until the first commit.
  const container = useRef<HTMLDivElement>(null)
  // This box is rendered even while it is empty, so that `useReveal` has an element to go by
  // before the rows exist.
  const rowsBox = useRef<HTMLDivElement>(null)

  const { slides, loading: bannerLoading } = useHomeSlides(locale)
  // `refresh` serves both the pull gesture and the retry button of the error state.
  const { corePlays, templates, refresh } = useHomeLists(locale)
  // Kept between drawings because `isScrolling` redraws the page; the cards change only with the
  // list or the language.
  const cards = useMemo(() => corePlayCards(corePlays.list, locale), [corePlays.list, locale])
  // The native shell is asked inside and is no dependency, so it is consulted again only when the
  // list or the language changes.
  const rows = useMemo(
    () => hotTemplateCategories(templates.list, locale, isNativeShell()),
    [templates.list, locale],
  )

  // Waits for the core plays: until then placeholder cards stand above the rows, and the box can
  // still move when the real ones replace them. `isRevealed` also holds back the rows' separately
  // loaded code.
  const { isRevealed, reveal } = useReveal({
    container,
    place: rowsBox,
    isReady: !corePlays.loading,
  })
  // Gets `reveal` as well, because without the rows the content is shorter than the whole page.
  const isScrolling = useHomeScroll(container, {
    locale,
    isWhole: isRevealed,
    makeWhole: reveal,
  })
  // The templates are left out on purpose of this condition: they lie furthest down, and the page
  // counts as ready without them.
  useHomeReady(container, !bannerLoading && !corePlays.loading)

  const isDesktop = useUIStore((ui) => ui.isDesktop)
  // Empty for guests, which leaves the email prompt out. It is also the prompt's key, so switching
  // accounts mounts a new one with fresh state.
  const userId = useCurrentUserId()
  const hasOrder = useHasPendingOrder()
  const [isVerifying, setIsVerifying] = useState(false)
  // The callback lets a link ask for email verification; the dialog itself is drawn at the bottom
  // of this page.
  const links = useHomeLinks(locale, () => setIsVerifying(true))

  // A refresh with cards already present does not count: loading with 0 cards gives true, loading
  // with 8 gives false.
  const isFirstLoad = corePlays.loading && !cards.length
  // True only when both lists have finished and both are empty. Core plays done with 0 entries
  // while templates still load gives false; once those end with 0 too, the error state with its
  // retry button appears. It looks at the raw lists, so templates that yield no rows still count
  // as content.
  const isEmpty = ![corePlays, templates].some(({ list, loading }) => loading || list.length)
  return (
    <div className={styles.page}>
      <HomePopupAd />
      <h1 className="visually-hidden">{t('title')}</h1>
      <StudioSectionHeader
        locale={locale}
        showHistoryButton
        onHistoryClick={() => links.open('creation/tasks')}
        showContactOfficialButton
      />
      <div className={styles.content}>
        <WhenFirst wanted={hasOrder}>
          <RechargePendingOrderHomeBanner />
        </WhenFirst>
        <div ref={container} className={`${styles.scroller} overflow-y-auto`}>
          <PullToRefresh
            container={container}
            enabled={!isDesktop && !templates.loading}
            onRefresh={refresh}
          />
          {bannerLoading ? (
            <div
              className={`${styles.banner} ${styles.bannerPlace}`}
              role="status"
              aria-busy
              aria-label={t('common.loading')}
            />
          ) : (
            slides.length > 0 && (
              <BannerCarousel
                slides={slides}
                isScrolling={isScrolling}
                heightClassName={styles.banner}
                onSlideClick={({ link }) => links.openLink(link)}
              />
            )
          )}
          <InvitationBanner locale={locale} isFirstLoad={isFirstLoad} />
          {corePlays.loading ? (
            <CorePlayPlaces label={t('corePlayTitle')} />
          ) : (
            cards.length > 0 && (
              <CorePlayGrid
                label={t('corePlayTitle')}
                items={cards}
                isScrolling={isScrolling}
                onItemClick={links.openCorePlay}
              />
            )
          )}
          {isEmpty && <ScreenState is="error" onRetry={() => void refresh()} />}
          <CheckinBanner locale={locale} isFirstLoad={isFirstLoad} />
          <div ref={rowsBox} className={styles.rows}>
            {isRevealed && (
              <BrowserOnly fallback={rowsPlace}>
                <HotTemplateExpandedSection
                  moreLabel={t('viewMore')}
                  categories={rows}
                  scrollRootRef={container}
                  isScrolling={isScrolling}
                  onItemClick={({ id }) => links.openTool(id, templates.list)}
                  onMoreClick={links.openCategory}
                />
              </BrowserOnly>
            )}
          </div>
        </div>
      </div>
      <BrowserOnly>
        {userId && <EmailVerificationHomePrompt key={userId} userId={userId} />}
      </BrowserOnly>
      <WhenFirst wanted={isVerifying} onClose={() => setIsVerifying(false)}>
        <EmailVerificationModal open={isVerifying} onClose={() => setIsVerifying(false)} />
      </WhenFirst>
    </div>
  )
}
