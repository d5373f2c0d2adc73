import { fireEvent, screen } from '@testing-library/react'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { mapPostToShortVideoFeedItem } from '#/short-video/feed/shortVideoItem'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import PostCommentSheet from './PostCommentSheet'

const clip = mapPostToShortVideoFeedItem({ id: 5 }, 0, 'en')

/** A feed that can go out of view, over a clip whose comments can be closed. */
function Feed() {
  const [isInView, setIsInView] = useState(true)
  const [isOpen, setIsOpen] = useState(true)
  return (
    <>
      <button onClick={() => setIsInView(!isInView)}>Another tab</button>
      <button onClick={() => setIsOpen(!isOpen)}>Comments</button>
      <PostCommentSheet
        open={isInView && isOpen}
        item={isOpen ? clip : undefined}
        canOpenAuthor
        onClose={() => setIsOpen(false)}
        onCommentCreated={() => {}}
      />
    </>
  )
}

test.each([
  ['Another tab', 'Half a com'],
  ['Comments', ''],
])('after "%s" and back the field says "%s"', async (button, text) => {
  useUserStore.getState().setAuth({ id: 7, email: 'neo@a.test', emailVerified: true }, 'token')
  answer({ 'GET /posts/5/comments': [] })
  renderAt('/en/short-video', <Feed />)
  const field = () => screen.findByRole<HTMLInputElement>('textbox')
  fireEvent.change(await field(), { target: { value: 'Half a com' } })
  fireEvent.click(screen.getByText(button))
  fireEvent.animationEnd(screen.getByRole('dialog'))
  expect(screen.queryByRole('dialog')).toBeNull()
  fireEvent.click(screen.getByText(button))
  expect((await field()).value).toBe(text)
})
