/*
 * Renders two fields that share a picture, deletes it through the picker of the first and expects
 * both to report a list without it.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react'
import { expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { mediaItemAt } from '#/data/files/mediaUploadItem'
import { answer, envelope, json } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { AiMediaInputField } from './AiMediaInputField'

test('a picture that is deleted in the sheet leaves every field that holds it', async () => {
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  const fileURL = 'https://cdn.test/own.png'
  answer({
    'GET /files/me': () => json(envelope([{ id: 'f1', fileURL }], { has_next: false })),
    'DELETE /files/f1': null,
  })
  // Holds what each field last passed to `onChange`. The values given to the fields stay as they
  // are, so an entry appears here only once a field has reported a change.
  const fields: Record<string, string[]> = {}
  const field = (name: string, ...addresses: string[]) => (
    <AiMediaInputField
      maxCount={3}
      value={addresses.map((address) => mediaItemAt(address, 'image'))}
      onChange={(items) => (fields[name] = items.map((entry) => entry.fileURL))}
    />
  )
  const other = 'https://cdn.test/other.png'
  renderAt(
    '/en',
    <>
      {field('first', fileURL)}
      {field('second', other, fileURL)}
    </>,
  )
  // Opens the picker of the first field only; the second has to learn of the deletion by itself.
  fireEvent.click(screen.getAllByRole('button', { name: 'add' })[0]!)
  fireEvent.click(await screen.findByRole('button', { name: 'more' }))
  fireEvent.click(screen.getByRole('menuitem', { name: 'Delete' }))
  // The other picture must survive, which shows that the second field drops one entry and not its
  // whole list.
  await waitFor(() => expect(fields).toEqual({ first: [], second: [other] }))
})
