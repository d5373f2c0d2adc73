import { useMemo } from 'react'
import { useNavigate, useSearchParams } from 'react-router'
import { lazyExtra } from '#/core/lazyExtra'
import { localePath, useLocale } from '#/core/language/locale'
import { idOf } from '#/core/normalizeIdText'
import { settings } from '#/core/settings'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { BannerCarousel } from '#/media/carousel/BannerCarousel'
import { mapBannerToCarouselSlides } from '#/media/carousel/carouselSlides'
import type { AiTool } from '#/data/ai-tools/toolTypes'
import { useSignInPrompt } from '#/core/session/useSignInPrompt'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { usePageCovered } from '#/navigation/pageCover'
import { toolCategoryPath } from '#/navigation/paths/toolPaths'
import { useDocumentTitle } from '#/navigation/useDocumentTitle'
import { ScreenState } from '#/ui/states/ScreenState'
import { ToolFormSections } from '../form/ToolFormSections'
import { resolveToolText } from '../form/toolText'
import { useToolForm } from '../form/useToolForm'
import { usageTips } from '../usageTips'
import { UsageTipsPanel } from '../UsageTipsPanel'
import { isPoseTool } from './poseVariants'
import { PoseVariantTabs } from './PoseVariantTabs'
import { ToolCard } from './ToolCard'
import { ToolGenerateBar } from './ToolGenerateBar'
import { useAiTool } from './useAiTool'
import styles from './AiToolPageContent.module.css'

const ToolRecommendations = lazyExtra(() => import('./ToolRecommendations'))

/** A tool given here is shown in place of the one that the address names. */
export function AiToolPageContent({ demoTool }: { demoTool?: AiTool }) {
  const locale = useLocale()
  const t = useTexts('creation.aiTool')
  const navigate = useNavigate()
  const [query] = useSearchParams()
  const wantedId = query.get('id') || settings.defaultAiToolId
  const generationId = query.get('generationID') ?? ''
  const backCategoryId = query.get('backCategoryId')

  const { tool, isLoading, isReady, failure, note, retry } = useAiTool(wantedId, demoTool)
  const toolId = idOf(tool)
  const form = useToolForm(tool, generationId)

  // Not over a recommended post that is looked at.
  useSignInPrompt(!usePageCovered())

  const fallback = t('titleFallback')
  const name = resolveToolText(tool?.displayName, locale)
  useDocumentTitle(name ? `${name} · ${fallback}` : fallback)

  const isDesktop = useUIStore((ui) => ui.isDesktop)
  const slides = useMemo(
    () => mapBannerToCarouselSlides(tool?.banner, isDesktop, toolId),
    [tool?.banner, isDesktop, toolId],
  )
  const hasBanner = slides.length > 0

  return (
    <div className={styles.page}>
      <MobilePageHeader
        locale={locale}
        title={name || fallback}
        showHistoryButton
        onBack={() => {
          if (!backCategoryId) return void navigate(-1)
          void navigate(localePath(locale, toolCategoryPath(backCategoryId)), { replace: true })
        }}
      />
      <div className={`${styles.scroll} overflow-y-auto`}>
        <div className={styles.column}>
          {tool && isPoseTool(tool) && (
            <PoseVariantTabs tool={tool} wantedId={wantedId} isLoading={isLoading} />
          )}
          {isLoading && <ScreenState is="loading" />}
          {!isLoading && tool?.name && hasBanner && <BannerCarousel slides={slides} />}
          {!isLoading && tool?.name && !hasBanner && <ToolCard tool={tool} />}
          {failure && <ScreenState is="error" text={failure} onRetry={retry} />}
          {note && <p className={styles.note}>{note}</p>}
          {tool && (
            <ToolFormSections
              form={form}
              toolId={toolId}
              loading={isLoading}
              error={failure || note}
            />
          )}
          {!isLoading && tool?.name && hasBanner && (
            <UsageTipsPanel {...usageTips(locale, tool.name)} />
          )}
          {toolId && <ToolRecommendations toolId={toolId} />}
        </div>
      </div>
      <div className={styles.foot}>
        <ToolGenerateBar
          tool={tool}
          toolId={wantedId}
          form={form}
          generationId={generationId}
          disabled={!isReady}
        />
      </div>
    </div>
  )
}
