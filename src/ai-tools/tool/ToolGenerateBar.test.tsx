import { fireEvent, screen, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { createToolForm } from '../form/createToolForm'
import { ToolGenerateBar } from './ToolGenerateBar'

test('a press that waits for the balance orders nothing of the tool that is opened meanwhile', async () => {
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  let release = () => {}
  const balance = new Promise((resolve) => (release = () => resolve({ balance: '99' })))
  const create = vi.fn(({ body }: { body: { toolID: string } }) => ({ id: body.toolID }))
  answer({ 'GET /users/1/credits/balance': () => balance, 'POST /ai-generations': create })
  const form = createToolForm([])
  function Page() {
    const [id, open] = useState('7')
    const tool = { id, costPoints: 5 }
    return (
      <>
        <button onClick={() => open('8')}>Next tool</button>
        <ToolGenerateBar tool={tool} toolId={id} form={form} generationId="" disabled={false} />
      </>
    )
  }
  const { router } = renderAt('/en/creation/tools/ai-tool', <Page />)
  fireEvent.click(screen.getByRole('button', { name: /^Generate/ }))
  fireEvent.click(screen.getByRole('button', { name: 'Next tool' }))
  release()
  await waitFor(() => expect(create).toHaveBeenCalled())
  expect(create.mock.calls.map(([{ body }]) => body.toolID)).toEqual(['7'])
  await screen.findByRole('button', { name: /^Generate/ })
  expect(router.state.location.pathname).toBe('/en/creation/tools/ai-tool')
})
