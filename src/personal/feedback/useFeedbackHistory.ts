import { useState } from 'react'
import { useAnswer } from '#/core/requests/useAnswer'
import { useCurrentUserId } from '#/core/session/currentUser'
import { listFeedback } from '#/data/feedback/feedbackApi'
import { showFailure } from '#/ui/feedback'
import { useFeedbackLabels } from './useFeedbackLabels'

/** What the signed-in person has sent so far; read when it is first shown and after each report. */
export function useFeedbackHistory(isShown: boolean) {
  const { loadHistoryFailed } = useFeedbackLabels()
  const userId = useCurrentUserId()
  const [wasShown, setWasShown] = useState(false)
  if (isShown && !wasShown) setWasShown(true)

  const { data, loading, reload } = useAnswer(
    async (signal) => {
      const answer = await listFeedback(1, 50, { signal })
      showFailure(answer, loadHistoryFailed)
      return answer
    },
    (wasShown && userId) || null,
  )
  return { records: data ?? [], loading, reload }
}
