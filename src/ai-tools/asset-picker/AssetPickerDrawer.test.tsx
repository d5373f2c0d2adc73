/*
 * Drives the whole sheet with canned answers and a fake clock, from a dropped file or a pressed
 * tile to the items that the field receives. The function open mounts a small field around the
 * sheet, and upload, press and wait act on it. Moderation is followed by timers, so the tests step
 * the clock by exact amounts and count the requests made so far.
 */
import { act, fireEvent, screen } from '@testing-library/react'
import { useState } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import { answer, envelope, json, refusal } from '#/test/answer'
import { isDisabled } from '#/test/isDisabled'
import { renderAt } from '#/test/renderAt'
import { setAppMessage } from '#/ui/feedback'
import { isAssetAspectRatioOutOfRange } from './assetAspectRatio'
import AssetPickerDrawer from './AssetPickerDrawer'
import type { AssetPickerProps } from './pickerProps'

const toasts = { success: vi.fn(), error: vi.fn(), info: vi.fn(), warning: vi.fn() }
const url = (name: string) => `https://cdn.test/${name}`
/**
 * A single last page, so that the list has no reason to ask for more. It is a function because
 * every request needs a response of its own.
 */
const page = (records: unknown[]) => () => json(envelope(records, { page: 1, has_next: false }))
const faces = ['a', 'b', 'c'].map((id) => ({ id, url: url(`${id}.png`), mime: 'image/png' }))
const item = (name: string, kind: 'image' | 'audio' = 'image'): MediaUploadItem => ({
  fileURL: url(name),
  fileName: name,
  mimeType: `${kind}/*`,
  mediaType: kind,
})

beforeEach(() => {
  // The clock must be faked before a test renders, or the timers of the picker would run in real
  // time.
  vi.useFakeTimers()
  vi.clearAllMocks()
  setAppMessage(toasts)
  useUserStore.getState().setAuth({ id: 1 }, 'token')
})

/**
 * Even 0 ms is of use: it lets pending promises settle and the renders after them finish.
 */
const wait = (ms = 0) => act(() => vi.advanceTimersByTimeAsync(ms))
const button = (name: string | RegExp) => screen.getByRole<HTMLButtonElement>('button', { name })
async function press(...names: string[]) {
  // Each button is looked up just before its press, so a later name may be a text that an earlier
  // press brought about.
  for (const name of names) fireEvent.click(button(name))
  await wait()
}
async function upload(name = 'own.png', type = 'image/png', [width, height] = [600, 900]) {
  // The one-byte file has no picture in it, so the size comes from this stub. The usual 600 to 900
  // is 0.67, between 9:16 and 3:4, and raises no question.
  vi.stubGlobal('createImageBitmap', async () => ({ width, height, close() {} }))
  const files = [new File(['x'], name, { type })]
  fireEvent.drop(screen.getByLabelText('Upload local asset'), { dataTransfer: { files } })
  await wait()
}

/**
 * Routes given by a test replace the usual ones of the same name, which offer three official faces
 * and no uploads.
 */
async function open(routes: Parameters<typeof answer>[0], props: Partial<AssetPickerProps> = {}) {
  const backend = answer({
    'GET /ai-tools/7/library': page(faces),
    'GET /files/me': page([]),
    ...routes,
  })
  const onChange = vi.fn<(items: MediaUploadItem[]) => void>()
  // Set while the field renders, so reopen works only after renderAt.
  let setOpen: (open: boolean) => void
  function Field() {
    const [isOpen, set] = useState(true)
    setOpen = set
    // Spread last, so that no test can replace the handlers with which the field opens, closes and
    // records. The field does not pass a change back as value.
    const rest = { open: isOpen, onClose: () => set(false), onChange }
    return <AssetPickerDrawer toolId="7" currentLocale="en" {...props} {...rest} />
  }
  renderAt('/en', <Field />)
  await wait()
  return {
    onChange,
    isOpen: () => screen.queryByRole('dialog') !== null,
    reopen: () => act(async () => setOpen(true)),
    /** The queries with which a path was asked for. */
    asked: (path: string) =>
      backend.mock.calls
        .map(([input]) => new URL(String(input), 'http://backend.test'))
        .filter(({ pathname }) => pathname === `/api${path}`)
        .map(({ search }) => search),
  }
}

test('an upload can be used as soon as the platform has let it pass', async () => {
  // Taken from the front: the first request fails, the second brings the approval.
  const verdicts = [json(refusal(500, 'Oops'), 500), { moderationStatus: 'approved' }]
  const { asked, onChange, isOpen } = await open({
    'POST /files/upload': { fileId: 'f1', fileURL: '/own.png', moderationStatus: 'approved' },
    'GET /files/f1': () => verdicts.shift(),
  })
  await upload()
  expect(isDisabled(button('Preparing asset...'))).toBe(true)
  await wait(2999)
  // The first request went out right after the upload and failed. The next is due after 3000 ms,
  // so at 2999 there is still one.
  expect(asked('/files/f1')).toHaveLength(1)
  await wait(1)
  // The approval is shown for a while before the choice can be confirmed, here two seconds later.
  expect(isDisabled(button('Asset is ready'))).toBe(true)
  await wait(2000)
  await press('Confirm selection')
  expect(onChange.mock.calls[0]![0]).toMatchObject([
    { fileName: 'own.png', mimeType: 'image/*', mediaType: 'image' },
  ])
  expect(isOpen()).toBe(false)
})

// With an id the file is asked about, and an answer without a status counts as approval, followed
// by the two seconds of "ready". Without an id there is nothing to ask about, so the button can be
// used from the start.
test.each([
  ['as soon as it is asked for', { fileId: 'f1' }, ['Asset is ready', 'Confirm selection']],
  ['at once where nobody can be asked', {}, ['Confirm selection', 'Confirm selection']],
])('an upload without a word on moderation is ready %s', async (_, id, texts) => {
  const record = { fileURL: '/own.png', ...id }
  await open({ 'POST /files/upload': record, 'GET /files/f1': record })
  await upload()
  for (const text of texts) {
    expect(button(text)).toBeTruthy()
    await wait(2000)
  }
})

test('a closed picker asks for nothing; the next opening follows the undecided file again', async () => {
  const pending = { id: 'f1', fileURL: '/own.png', moderationStatus: 'pending' }
  const { asked, reopen } = await open({
    'POST /files/upload': pending,
    'GET /files/f1': pending,
    'GET /files/me': page([pending]),
  })
  await upload()
  await wait(3000)
  expect(isDisabled(button('Processing asset, please wait...'))).toBe(true)
  // One request right after the upload and one at 3000 ms.
  expect(asked('/files/f1')).toHaveLength(2)
  await press('Close')
  // Time enough for three more requests, had the closing not stopped them.
  await wait(9000)
  expect(asked('/files/f1')).toHaveLength(2)

  await reopen()
  // The new picker starts on the official tab and knows the file only from the list of uploads,
  // whose pending status sets off the third request.
  fireEvent.click(screen.getByRole('tab', { name: 'My uploads' }))
  await wait()
  expect(screen.getByText('Preparing asset...')).toBeTruthy()
  expect(asked('/files/f1')).toHaveLength(3)
})

test('what the platform refuses says why, and goes with its button', async () => {
  const refused = { fileURL: '/own.png', moderationStatus: 'rejected' }
  // Taken from the end: the first upload gets the record without an id, the second the one with an
  // id and a reason.
  const records = [{ id: 'f1', moderationReason: ' No faces ', ...refused }, refused]
  const { asked } = await open(
    { 'POST /files/upload': () => records.pop(), 'DELETE /files/f1': () => deletions.shift() },
    { multiple: true },
  )
  // Declared after the routes that use it, which works because the route reads it only when a
  // deletion is requested.
  const deletions = [json(refusal(500, 'Not now'), 500), null]
  await upload()
  expect(screen.getByText(/temporarily unavailable/)).toBeTruthy()
  await press('Delete')
  // Without an id the tile goes without any request to the backend.
  expect(asked('/files/')).toEqual([])

  await upload()
  expect(isDisabled(button('Asset unavailable'))).toBe(true)
  expect(screen.getByText('No faces')).toBeTruthy()
  await press('Delete')
  // A failed deletion leaves the tile in place, so its button can be pressed again, and success
  // clears the message.
  expect(screen.getByRole('alert').textContent).toBe('Not now')
  await press('Delete')
  expect(screen.queryByRole('alert')).toBeNull()
  expect(isDisabled(button('Please select an asset'))).toBe(true)
})

// The upload came back without an id, so only the shared address tells that both records are one
// file.
test('an upload that only the list of earlier ones knows by an id is shown once', async () => {
  await open({
    'POST /files/upload': { fileURL: '/own.png' },
    'GET /files/me': page([{ id: 'f1', fileURL: '/own.png', moderationStatus: 'approved' }]),
  })
  await upload()
  expect(screen.getAllByRole('button', { name: /^Asset image/ })).toHaveLength(1)
})

test('a picture chosen while an upload is on its way stays chosen', async () => {
  let arrive = () => {}
  const record = { fileId: 'f1', fileURL: '/own.png' }
  // The promise keeps the upload on its way until arrive is called, which leaves time to choose a
  // face.
  const { onChange } = await open({
    'POST /files/upload': new Promise((resolve) => (arrive = () => resolve(record))),
    'GET /files/f1': { moderationStatus: 'approved' },
  })
  await upload()
  // The upload has moved the picker to the person's own files, so the way back to the faces leads
  // through the tab.
  fireEvent.click(screen.getByRole('tab', { name: /^Official/ }))
  await wait()
  await press('Asset image 2')
  arrive()
  await wait()
  await press('Confirm selection')
  expect(onChange.mock.calls).toEqual([[[item('b.png')]]])
})

// The first sound is still on its way when the sheet is closed and opened again, so it arrives
// after the picker that started it has gone. With room for one, the later choice stands; with room
// for two, the order is that of arrival.
test.each([
  ['after the one chosen later, goes', 1, ['b.mp3']],
  ['to a field for several, joins them', 2, ['b.mp3', 'a.mp3']],
])('a sound that arrives %s', async (_, maxCount, names) => {
  const arrivals: ((record: object) => void)[] = []
  const { onChange, reopen } = await open(
    { 'POST /files/upload': () => new Promise((resolve) => arrivals.push(resolve)) },
    { mediaTypes: ['audio'], maxCount },
  )
  await upload('a.mp3', 'audio/mpeg')
  await press('Close')
  await reopen()
  await upload('b.mp3', 'audio/mpeg')
  // The second upload is answered first, so b.mp3 is in the field before a.mp3 comes.
  for (const place of [1, 0]) {
    arrivals[place]!({ fileURL: `/${place}.mp3` })
    await wait()
  }
  expect(onChange.mock.lastCall![0].map(({ fileName }) => fileName)).toEqual(names)
})

test('several assets keep the order of choosing, and no more than there is room for', async () => {
  const { onChange } = await open({}, { maxCount: 2, value: [item('old.png')] })
  // The old picture and the second face fill both places, so the third face is turned away with a
  // warning.
  await press('Asset image 2', 'Asset image 3')
  expect(toasts.warning.mock.calls).toEqual([['You can select up to 2 items']])
  // Pressing the second face again frees its place, which the third then takes behind the old
  // picture.
  await press('Asset image 2', 'Asset image 3', 'Confirm selection')
  expect(onChange.mock.calls).toEqual([[[item('old.png'), item('c.png')]]])
})

// The value has no id, yet the first face shows as pressed because its address is the same. With
// room for one, a press replaces the choice instead of warning.
test('one asset gives way to the next, known by its address as well', async () => {
  const { onChange } = await open({}, { value: [item('a.png')] })
  expect(button('Asset image 1').getAttribute('aria-pressed')).toBe('true')
  await press('Asset image 2', 'Confirm selection')
  expect(onChange.mock.calls).toEqual([[[item('b.png')]]])
})

test('a library without anything to choose is not offered, one that fails can be asked again', async () => {
  // The second answer succeeds but holds nothing usable: null and a record without an address. The
  // official tab therefore goes, and the person's own uploads are asked for instead.
  const answers = [json(refusal(500, 'Closed'), 500), page([null, { id: 'x' }])()]
  const { asked } = await open({ 'GET /ai-tools/7/library': () => answers.shift() })
  expect(screen.getByRole('alert').textContent).toContain('Closed')
  await press('Retry')
  expect(screen.getAllByRole('tab').map((tab) => tab.textContent)).toEqual(['My uploads'])
  expect(asked('/files/me')).toEqual(['?id=1&page=1&size=10&name=&category=image'])
})

// Both ends belong to the range: 9 to 16 is 0.5625 and 3 to 4 is 0.75. Just below, 8.9 to 16 is
// about 0.556 and spoils the result, as does a square with 1.
test.each([
  [9, 16, false],
  [3, 4, false],
  [8.9, 16, true],
  [1, 1, true],
])('a shape of %d to %d spoils the result: %s', (width, height, spoils) =>
  expect(isAssetAspectRatioOutOfRange({ width, height })).toBe(spoils),
)

test('people decide on a poor shape, but not of a file that is refused anyway', async () => {
  const { asked } = await open({
    'POST /files/upload': json(refusal(400, 'Refused, code 4451'), 400),
  })
  // Shape and type are both wrong here, and only the type is spoken of.
  await upload('own.gif', 'image/gif', [900, 600])
  expect(screen.getByRole('alert').textContent).toBe('Unsupported file type: own.gif')
  await upload('own.png', 'image/png', [900, 600])
  // The question is still open, so nothing has been sent yet.
  expect(asked('/files/upload')).toEqual([])
  await press('Continue anyway')
  expect(screen.getByRole('alert').textContent).toMatch(/^File does not meet platform rules/)
  // A failed upload leaves nothing chosen behind.
  expect(button('Please select an asset')).toBeTruthy()
})

test('where there is no library, an upload is the choice, if there is room and it is not refused', async () => {
  // Taken from the end, so the failed record comes first and must not reach the field.
  const records = [{ fileURL: '/b.mp3' }, { fileURL: '/b.mp3', moderationStatus: 'failed' }]
  const sounds = { mediaTypes: ['audio' as const], maxCount: 2 }
  const routes = { 'POST /files/upload': () => records.pop() }
  const { onChange, isOpen } = await open(routes, { ...sounds, value: [item('a.mp3', 'audio')] })
  await upload('b.mp3', 'audio/mpeg')
  expect(screen.getByRole('alert').textContent).toBe('Asset unavailable')
  expect(onChange).not.toHaveBeenCalled()
  await upload('b.mp3', 'audio/mpeg')
  // The upload joins the sound already there without a press on the confirm button, and the sheet
  // closes by itself.
  expect(onChange.mock.calls[0]![0].map(({ fileName }) => fileName)).toEqual(['a.mp3', 'b.mp3'])
  expect(isOpen()).toBe(false)
})

// Both places are taken, so the file is stopped before any request, and the sheet stays open.
test('a full field takes no upload', async () => {
  const value = [item('a.mp3', 'audio'), item('b.mp3', 'audio')]
  const { asked, isOpen } = await open({}, { mediaTypes: ['audio'], maxCount: 2, value })
  await upload('c.mp3', 'audio/mpeg')
  expect(toasts.warning).toHaveBeenCalledWith('You can select up to 2 items')
  expect(asked('/files/upload')).toEqual([])
  expect(isOpen()).toBe(true)
})
