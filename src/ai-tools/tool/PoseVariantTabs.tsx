import { useSearchParams } from 'react-router'
import type { AiTool } from '#/data/ai-tools/toolTypes'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'
import { usePoseFamily, variantOf, type Variant } from './poseVariants'
import styles from './PoseVariantTabs.module.css'

const tabs = [
  { id: 'image', label: '图片生成' },
  { id: 'video', label: '视频生成' },
]

interface Props {
  tool: AiTool
  /** The tool that the page asks for, which may still be on its way. */
  wantedId: string
  isLoading: boolean
}

/** Leads to the same tool for the other kind of result. */
export function PoseVariantTabs({ tool, wantedId, isLoading }: Props) {
  const [, setQuery] = useSearchParams()
  const family = usePoseFamily(tool)
  const isBusy = isLoading || !family
  const choose = (variant: Variant) => {
    const id = family?.[variant]
    if (isBusy || !id || id === wantedId) return
    setQuery(
      (query) => {
        query.set('id', id)
        return query
      },
      { replace: true, preventScrollReset: true },
    )
  }
  return (
    <div className={`${styles.tabs} ${isBusy ? styles.busy : ''}`} aria-busy={isBusy}>
      <SlidingTabBar
        tabs={tabs}
        activeKey={family?.video === wantedId ? 'video' : family ? 'image' : variantOf(tool)}
        onChange={(id) => choose(id as Variant)}
        animationDurationMs={0}
        retainLocation
      />
    </div>
  )
}
