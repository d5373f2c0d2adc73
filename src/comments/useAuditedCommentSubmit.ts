import { CANCELLED, failure, type ApiResponse } from '#/core/http/apiResponse'
import { useTexts } from '#/core/language/texts'
import { sameUser } from '#/core/session/currentUser'
import { auditText, resolveTextAuditResult } from '#/data/content-audit/textAudit'
import { confirm, toast } from '#/ui/feedback'

/** The server's reason, which some refusals only give in their details. */
function reasonOf({ error }: ApiResponse): string | undefined {
  const details = Array.isArray(error?.details) ? error.details : []
  return [error, ...details].map((part) => String(part?.message ?? '').trim()).find(Boolean)
}

/**
 * Publishes a text once it has passed the check, and tells the person how it went. Gives the
 * answer of `create`, or null when nothing was published.
 */
export function useAuditedCommentSubmit() {
  const t = useTexts('components.aiTools')

  return async <T>(text: string, create: () => Promise<ApiResponse<T>>) => {
    const refuse = (content: string) => {
      void confirm({ title: '评论发布失败', content, okText: t('gotIt') })
      return null
    }
    const isSameUser = sameUser()
    const verdict = resolveTextAuditResult(await auditText({ text, source: 'publish' }))
    // The check takes its time: another user may have signed in, and would become the author.
    if (!isSameUser()) return null
    if (!verdict.allowPublish) {
      return refuse(verdict.auditMessage || '评论内容未通过审核，请修改后重试')
    }
    const answer = await create().catch((error: unknown) =>
      failure(0, error instanceof Error ? error.message : ''),
    )
    if (answer.error?.code === CANCELLED) return null
    if (!answer.success) return refuse(reasonOf(answer) ?? '评论发布失败，请稍后重试')
    toast.success('评论发布成功')
    return answer
  }
}
