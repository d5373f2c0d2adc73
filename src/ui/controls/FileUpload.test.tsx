/*
 * Drives the upload control through drops, keys and its cancel button against a faked backend. The
 * tests follow a file through the order of its stages: preparing, the caller's consent, the checks
 * of type and size, sending, and the report of the outcome. Each opens its own control with spies
 * for the callbacks and reads the state from a small face.
 */
import { act, fireEvent, render, screen } from '@testing-library/react'
import type { ComponentProps } from 'react'
import { expect, test, vi } from 'vitest'
import { answer, json, refusal } from '#/test/answer'
import FileUpload from './FileUpload'
import { matchesAccept } from './matchesAccept'

/**
 * The size is overridden on the object, so a file at the limit needs no real bytes.
 */
const file = (name: string, type = 'image/png', size = 1) => {
  const made = new File(['x'], name, { type })
  Object.defineProperty(made, 'size', { value: size })
  return made
}

test.each([
  ['.png, image/jpeg', 'A.PNG', '', true],
  ['.png, image/jpeg', 'photo.bin', 'image/jpeg', true],
  ['.png, image/jpeg', 'a.gif', 'image/gif', false],
  ['image/*', 'a.gif', 'IMAGE/gif', true],
  ['image/*', 'a.gif', '', false],
  ['', 'a.exe', '', true],
])('%j takes %s of type %j: %s', (accept, name, type, taken) => {
  expect(matchesAccept(file(name, type), accept)).toBe(taken)
})

type Props = ComponentProps<typeof FileUpload>

/**
 * The face shows "busy" while the control is blocked and its error otherwise, so `state()` reads
 * both from one place. `props` are spread after the spies and may replace them.
 */
function openUpload(props: Props = {}) {
  const heard = {
    onUploadStart: vi.fn<NonNullable<Props['onUploadStart']>>(),
    onUploadSuccess: vi.fn(),
    onUploadError: vi.fn(),
    onValidationError: vi.fn(),
    onUploadingChange: vi.fn(),
  }
  render(
    <FileUpload locale="en" ariaLabel="Pictures" {...heard} {...props}>
      {({ disabled, error, cancelUploads }) => (
        <>
          <output>{disabled ? 'busy' : error}</output>
          <button onClick={cancelUploads}>Give up</button>
        </>
      )}
    </FileUpload>,
  )
  // The async act lets the promises that a drop sets off settle before the test goes on, as far as
  // the backend answers.
  const drop = (...files: File[]) =>
    act(async () => {
      fireEvent.drop(screen.getByLabelText('Pictures'), { dataTransfer: { files } })
    })
  return { ...heard, drop, state: () => screen.getByRole('status').textContent }
}

test('files are checked first, and only those on their way are announced', async () => {
  // Three outcomes by file name: a 422 with a message, an answer without `fileURL`, which counts
  // as a failure too, and a full record.
  const backend = answer({
    'POST /files/upload': ({ body }: { body: FormData }) => {
      const { name } = body.get('file') as File
      if (name === 'refused.png') return json(refusal(422, 'No faces, please'), 422)
      return name === 'lost.png' ? {} : { fileURL: `/${name}`, id: 7 }
    },
  })
  const { drop, ...heard } = openUpload({ accept: 'image/*', maxSizeMb: 0.5, multiple: true })
  const [good, refused, lost] = ['good', 'refused', 'lost'].map((name) => file(`${name}.png`))
  // 524288 bytes. A file of exactly that size passes, as only a larger one is refused; one byte
  // more is too much.
  const limit = 0.5 * 1024 * 1024
  const exact = file('exact.png', 'image/png', limit)
  await drop(good!, file('a.pdf', 'application/pdf'), refused!, lost!, exact)
  await drop(file('large.png', 'image/png', limit + 1))

  expect(heard.onUploadStart.mock.calls).toEqual([[[good, refused, lost, exact]]])
  expect(heard.onValidationError.mock.calls).toEqual([
    ['Unsupported file type: a.pdf'],
    ['File must be <= 0.5MB: large.png'],
  ])
  expect(heard.onUploadSuccess).toHaveBeenCalledWith({ fileURL: '/good.png', id: 7 }, good)
  expect(heard.onUploadError).toHaveBeenCalledTimes(2)
  expect(heard.onUploadError).toHaveBeenCalledWith('No faces, please', refused)
  expect(heard.onUploadError).toHaveBeenCalledWith('Upload failed', lost)
  // The first false comes from mounting. The second drop adds nothing, because its only file fails
  // the check before a batch begins.
  expect(heard.onUploadingChange.mock.calls).toEqual([[false], [true], [false]])
  expect(heard.state()).toBe('File must be <= 0.5MB: large.png')
  // One request for each file that passed the checks: good, refused, lost and exact.
  expect(backend).toHaveBeenCalledTimes(4)
})

test('one at a time takes the first file, and nothing more while it is on its way', async () => {
  let finish = () => {}
  const backend = answer({
    'POST /files/upload': () =>
      new Promise((resolve) => (finish = () => resolve({ fileURL: '/a.png' }))),
  })
  // A blocked control logs an error when its dialog is asked for; the spy keeps that quiet and
  // counts it.
  const complaint = vi.spyOn(console, 'error').mockImplementation(() => {})
  const { drop, state, ...heard } = openUpload({
    // Reordering comes before the cut to one file: [a, b] becomes [b, a], so b is sent.
    prepareFiles: (files) => files.slice().reverse(),
    category: (given) => given.type,
    extraData: { source: 'chat' },
  })
  const [a, b] = [file('a.png'), file('b.png')]
  await drop(a, b)
  expect(heard.onUploadStart.mock.calls).toEqual([[[b]]])
  const body = backend.mock.calls[0]![1]!.body as FormData
  expect([body.get('category'), body.get('source')]).toEqual(['image/png', 'chat'])

  expect(state()).toBe('busy')
  // A drop on a busy control is ignored silently, while Enter leads to the dialog and its logged
  // complaint. Hence one complaint and still one request.
  await drop(a)
  fireEvent.keyDown(screen.getByLabelText('Pictures'), { key: 'Enter' })
  expect(complaint).toHaveBeenCalledOnce()
  expect(backend).toHaveBeenCalledOnce()
  await act(async () => finish())
  expect(state()).toBe('')
})

// The files are dropped before a batch is counted, so there is neither a start nor an error to
// show.
test('a refusal before the upload ends it without a word', async () => {
  const { drop, state, onUploadStart } = openUpload({ beforeUpload: async () => false })
  await drop(file('a.png'))
  expect(onUploadStart).not.toHaveBeenCalled()
  expect(state()).toBe('')
})

test('an upload that never ends can be given up, and the next one goes through', async () => {
  // Settles only when the request's signal is aborted, so nothing but the cancel button can end
  // it.
  const hangs = (init: RequestInit) =>
    new Promise((_, fail) => {
      init.signal!.addEventListener('abort', () => fail(new Error('aborted')))
    })
  let calls = 0
  answer({
    'POST /files/upload': ({ init }: { init: RequestInit }) =>
      calls++ ? { fileURL: '/b.png' } : hangs(init),
  })
  const { drop, state, ...heard } = openUpload()
  await drop(file('a.png'))
  expect(state()).toBe('busy')
  await act(async () => fireEvent.click(screen.getByText('Give up')))
  expect(state()).toBe('')
  // An aborted upload returns before it reports, so giving up is not heard as a failure.
  expect(heard.onUploadError).not.toHaveBeenCalled()

  const next = file('b.png')
  // Cancelling also lets go of the aborted controller; with the old signal this upload would be
  // taken for a cancelled one.
  await drop(next)
  expect(heard.onUploadSuccess.mock.calls).toEqual([[{ fileURL: '/b.png' }, next]])
})
