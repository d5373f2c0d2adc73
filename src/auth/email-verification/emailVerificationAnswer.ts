import { isRecord } from '#/core/isRecord'

const textOf = (value: unknown) => (typeof value === 'string' ? value : '')

/** These calls may also be answered in an older form, with a code in place of `success`. */
export function isEmailVerificationOk(answer: unknown): boolean {
  if (!isRecord(answer)) return false
  if (answer.success === true) return true
  if (answer.success === false || answer.error) return false
  return [0, 200, '200'].includes((answer.code ?? answer.status) as number | string)
}

export function pickEmailVerificationMessage(answer: unknown): string {
  if (!isRecord(answer)) return ''
  const inner = isRecord(answer.data) ? answer.data.message : undefined
  return typeof inner === 'string' ? inner : textOf(answer.message)
}

/** Why an answer is a refusal, in the server's words where it has some. */
export function failureText(answer: unknown, otherwise: string): string {
  const error = isRecord(answer) && isRecord(answer.error) ? textOf(answer.error.message) : ''
  return error || pickEmailVerificationMessage(answer) || otherwise
}
