import { createRoot } from 'react-dom/client'
import { setAppMessage } from '../feedback'
import { FeedbackHost, type Feedback } from './FeedbackHost'

let ready: Promise<Feedback> | undefined

export function showFeedbackHost(): Promise<Feedback> {
  return (ready ??= new Promise((resolve) => {
    const holder = document.body.appendChild(document.createElement('div'))
    createRoot(holder).render(
      <FeedbackHost
        onReady={(feedback) => {
          setAppMessage(feedback.message)
          resolve(feedback)
        }}
      />,
    )
  }))
}
