/*
 * Drives the segment settings and their pickers through the DOM and checks the draft that reaches
 * `onSubmit`. A small host component keeps the draft in state, as the settings expect of their
 * parent. The helpers look for buttons inside a dialog with a given name, so equal labels in two
 * layers do not clash.
 */
import { fireEvent, screen, within } from '@testing-library/react'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { renderAt } from '#/test/renderAt'
import { DEFAULT_SEGMENT_DRAFT, type SegmentDraft } from './dramaRecords'
import SegmentSettings from './SegmentSettings'

/**
 * Shared by all the tests; `submit` reads only the latest call, so earlier ones do not disturb it.
 */
const onSubmit = vi.fn()

function Settings({ start }: { start: SegmentDraft }) {
  // Closing sets this to null, and the "open" button puts the untouched start draft back.
  const [draft, setDraft] = useState<SegmentDraft | null>(start)
  return (
    <>
      <button onClick={() => setDraft(start)}>open</button>
      <SegmentSettings draft={draft} onDraftChange={setDraft} onSubmit={onSubmit} />
    </>
  )
}
const open = (start: Partial<SegmentDraft> = {}) =>
  renderAt('/en', <Settings start={{ ...DEFAULT_SEGMENT_DRAFT, ...start }} />)

const layer = (name: string) => within(screen.getByRole('dialog', { name }))
/**
 * `place` chooses among buttons of the same name, counted from 0 in document order.
 */
const press = (name: string, button: string | RegExp, place = 0) =>
  fireEvent.click(layer(name).getAllByRole('button', { name: button })[place]!)
const submit = (button: string) => {
  press('AI Short Creator', button)
  return onSubmit.mock.lastCall![0] as SegmentDraft
}
const story = () =>
  layer('AI Short Creator').getByRole<HTMLTextAreaElement>('textbox', { name: 'Story' })

test('what is picked joins what was typed, in the order of the taps', () => {
  open()
  fireEvent.change(story(), { target: { value: ' Rain.\n' } })
  press('AI Short Creator', /Tap to add character/)
  press('Add Character', '可爱少女')
  press('Add Character', '温柔女孩')
  press('Add Character', 'Confirm')
  // Place 1 is the second character picked, so one is left when the voice is chosen.
  press('AI Short Creator', 'Remove character', 1)
  press('AI Short Creator', /Add voice/)
  press('Voice', /温柔女声/, 2)
  press('Voice', 'Confirm')
  press('AI Short Creator', 'Add')
  // A second character joins after the voice was confirmed, and the voice stays in the draft.
  press('Add Character', '阳光男生')
  press('Add Character', 'Confirm')
  press('AI Short Creator', /Tap to add scene/)
  // Closing without a choice leaves `sceneId` at null.
  press('Add Scene', 'Close')
  expect(submit('Start Creating')).toEqual({
    ...DEFAULT_SEGMENT_DRAFT,
    story: ' Rain.\n',
    characterIds: ['char-cute-girl-1', 'char-sunny-boy-1'],
    voiceId: 'voice-gentle-3',
  })
})

test('several characters have no voice: it can be chosen and not confirmed', () => {
  open({ id: 'a', characterIds: ['char-cute-girl-1', 'char-sunny-boy-1'] })
  press('AI Short Creator', /Add voice/)
  fireEvent.click(screen.getAllByRole('button', { name: 'Confirm' })[0]!)
  fireEvent.click(screen.getByRole('button', { name: 'OK' }))
  expect(screen.queryByRole('dialog', { name: 'Voice' })).toBeNull()
  expect(submit('Save Changes').voiceId).toBeNull()
})

test('what is closed is forgotten; what nobody knows is kept', () => {
  // The id 'gone' matches no sample: the editor offers "Add voice" as if none were set, yet
  // submits the id unchanged.
  open({ id: 'a', characterIds: ['gone'], voiceId: 'gone', story: 'Rain' })
  fireEvent.change(story(), { target: { value: 'Snow' } })
  press('AI Short Creator', 'Close')
  fireEvent.click(screen.getByText('open'))
  expect(story().value).toBe('Rain')
  expect(layer('AI Short Creator').getByText('Add voice')).toBeTruthy()
  expect(submit('Save Changes')).toMatchObject({ characterIds: ['gone'], voiceId: 'gone' })
})

// Over a range of 4 to 10 seconds, 25 % is 5.5 and gives 6, 45 % is 6.7 and gives 7, and a point
// beyond the track stays at 10.
test.each([
  [0, 4],
  [25, 6],
  [45, 7],
  [140, 10],
])('%i %% along the track stand for %i seconds', (clientX, seconds) => {
  open()
  const track = layer('AI Short Creator').getByRole('slider')
  // The test DOM does no layout. A track 100 wide from 0 makes `clientX` equal the percentage.
  vi.spyOn(track, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 100, 4))
  fireEvent.pointerDown(track, { clientX, pointerId: 1 })
  expect(submit('Start Creating').duration).toBe(seconds)
})
