import { formatUrl } from '#/core/addresses/formatUrl'
import { isNativeShell } from '#/core/native/shell'
import { idOf } from '#/core/normalizeIdText'
import { pickAiToolListCover, toolListText } from '#/data/ai-tools/toolReaders'
import type { AiTool } from '#/data/ai-tools/toolTypes'

/** A style is a tool that needs nothing but one picture. */
export interface OneStopStyleItem {
  id: string
  name: string
  /** "15coins" */
  costLabel: string
  previewSrc: string
  /** Found out from the address unless known. */
  previewType?: 'image' | 'video'
}

/** Which kind of file `pickAiToolListCover` has picked. */
function coverType({ coverImage, coverMimeType }: AiTool) {
  if (!isNativeShell() && pickAiToolListCover({ coverImage }, false)) return 'image'
  return /^(image|video)/.exec(
    String(coverMimeType).toLowerCase(),
  )?.[0] as OneStopStyleItem['previewType']
}

export const toStyleItem = (tool: AiTool, locale: string, coins: string): OneStopStyleItem => ({
  id: idOf(tool),
  name: toolListText(tool.displayName, locale),
  costLabel: `${tool.costPoints ?? 0}${coins}`,
  previewSrc: formatUrl(pickAiToolListCover(tool, isNativeShell())),
  previewType: coverType(tool),
})
