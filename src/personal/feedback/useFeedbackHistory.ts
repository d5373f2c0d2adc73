import { useState } from 'react'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { useAnswer } from '#/core/requests/useAnswer'
import { listFeedback } from '#/data/feedback/feedbackApi'
import { showFailure } from '#/ui/feedback'
import { useFeedbackLabels } from './useFeedbackLabels'

/** What the signed-in person has sent so far; read when it is first shown and after each report. */
export function useFeedbackHistory(isShown: boolean) {
  const { loadHistoryFailed } = useFeedbackLabels()
  const signedIn = useUserStore(isSignedIn)
  const accessToken = useUserStore((session) => session.accessToken)
  const [wasShown, setWasShown] = useState(false)
  if (isShown && !wasShown) setWasShown(true)

  const { data, loading, reload } = useAnswer(
    async (signal) => {
      const answer = await listFeedback(1, 50, { signal })
      showFailure(answer, loadHistoryFailed)
      return answer
    },
    wasShown && signedIn ? accessToken : null,
  )
  return { records: data ?? [], loading, reload }
}
