import type { createTexts } from '#/core/language/texts'
import type { AssetPickerItem } from './assetTiles'

type AiToolTexts = ReturnType<typeof createTexts<'creation.aiTool'>>

/** What a tile says of its state, and in short the button that waits for it. */
export function processingText(
  { processingStatus, moderationReason }: AssetPickerItem,
  t: AiToolTexts,
  inShort = false,
) {
  switch (processingStatus) {
    case 'uploading':
      return t('uploadingAsset')
    case 'preparing':
      return t('preparingAsset')
    case 'waiting':
      return t('processingAssetPleaseWait')
    case 'passed':
      return t('assetAvailable')
    case 'rejected':
      return inShort
        ? t('assetUnavailableShort')
        : moderationReason?.trim() || t('assetUnavailable')
    default:
      return ''
  }
}
