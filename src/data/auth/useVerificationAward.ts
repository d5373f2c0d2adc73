import { trimmedText } from '#/core/readRecord'
import { useAnswer } from '#/core/requests/useAnswer'
import { getPublicSetting } from '#/data/settings/publicSettings'

/** Known from an earlier opening, so that the figure stands there at once. */
let lastAmount = ''

/** The coins that a verified e-mail address earns, as text; "" until they are known. */
export function useVerificationAward(enabled: boolean) {
  const { data } = useAnswer(
    async () => {
      const answer = await getPublicSetting('verification_award')
      if (answer.success) lastAmount = trimmedText(answer.data?.value)
      return { ...answer, data: lastAmount }
    },
    enabled ? 'award' : null,
  )
  return { amount: data ?? lastAmount }
}
