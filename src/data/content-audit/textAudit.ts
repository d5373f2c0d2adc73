import type { ApiResponse } from '#/core/http/apiResponse'
import { post, type CallOptions } from '#/core/http/http'

interface TextAuditRequest {
  text: string
  /** What the text is for: "publish". */
  source?: string
}

interface TextAuditRecord {
  id?: unknown
  /** "approved", "rejected", "manual_review", or one that only the server knows. */
  status?: string
  approved?: boolean
  message?: string | null
}

export interface TextAuditResult {
  allowPublish: boolean
  /** "unaudited": nobody has objected, nobody has agreed. */
  auditStatus: 'passed' | 'rejected' | 'unaudited'
  /** The server's reason, or "". */
  auditMessage: string
  auditRecordId?: number
}

/** Reading a long text takes the service longer than a usual call may. */
const TIMEOUT = 40_000

/** Asks whether a text may be published: before every comment, caption, nickname and bio. */
export const auditText = (
  { text, source }: TextAuditRequest,
  { timeout, signal }: Pick<CallOptions, 'timeout' | 'signal'> = {},
) =>
  post<TextAuditRecord>(
    '/content-audit/text',
    { text, ...(source && { source }) },
    { timeout: timeout ?? TIMEOUT, signal },
  )

/** Only a clear refusal keeps a text back: people go on publishing while the service is down. */
export function resolveTextAuditResult(
  answer: ApiResponse<TextAuditRecord> | null,
): TextAuditResult {
  const record = answer?.success ? answer.data : null
  if (!record) return { allowPublish: true, auditStatus: 'unaudited', auditMessage: '' }
  const { id, status, approved, message } = record
  const isRejected = status === 'rejected' || approved === false
  const isPassed = status === 'approved' || approved === true
  const verdict = isRejected ? 'rejected' : isPassed ? 'passed' : 'unaudited'
  // Texts that wait for a check by hand are published first and checked afterwards.
  const auditStatus = status === 'manual_review' ? 'unaudited' : verdict
  return {
    allowPublish: auditStatus !== 'rejected',
    auditStatus,
    auditMessage: String(message ?? '').trim(),
    ...(Number.isFinite(id) && { auditRecordId: id as number }),
  }
}
