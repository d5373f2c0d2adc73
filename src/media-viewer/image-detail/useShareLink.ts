import { useCallback } from 'react'
import { copyText } from '#/core/copyText'
import { useTexts } from '#/core/language/texts'
import { toast } from '#/ui/feedback'

/** Puts a link into the clipboard and says whether that has worked. */
export function useShareLink() {
  const t = useTexts('shortVideo')
  return useCallback(
    async (link: string) => {
      if (await copyText(link)) {
        toast.success(t('imageDetailLinkCopied') || '链接已复制，可在任意浏览器中粘贴打开')
      } else {
        toast.error(t('imageDetailLinkCopyFailed') || '复制失败，请手动复制地址栏链接')
      }
    },
    [t],
  )
}
