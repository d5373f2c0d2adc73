import { act, fireEvent, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { renderAt } from '#/test/renderAt'
import { ImageRatioSetting } from './ImageRatioSetting'
import { ratioLabel } from './imageSize'

let picture: { naturalWidth: number; naturalHeight: number; onload(): void; onerror(): void }
beforeEach(() => {
  vi.stubGlobal(
    'Image',
    class {
      constructor() {
        picture = this as never
      }
    },
  )
})
afterEach(() => vi.unstubAllGlobals())
const arrive = (naturalWidth: number, naturalHeight: number) =>
  act(async () => Object.assign(picture, { naturalWidth, naturalHeight }).onload())

const reported = vi.fn()
let setImage: (address: string) => void
function Screen({ width = 1024, height = 1024, fixedRatio = true, ...props }) {
  const [value, setValue] = useState({ width, height })
  const [image, set] = useState('')
  const [isFixed, setFixed] = useState(fixedRatio)
  setImage = set
  return (
    <ImageRatioSetting
      {...props}
      value={value}
      image={image}
      fixedRatio={isFixed}
      onFixedRatioChange={setFixed}
      onChange={(size) => {
        reported(`${size.width} x ${size.height}`)
        setValue(size)
      }}
    />
  )
}
const open = (props: object = {}) => {
  reported.mockClear()
  renderAt('/en', <Screen {...props} />)
}
const box = (name: string) => screen.getByRole<HTMLInputElement>('textbox', { name })
const slide = (name: string, value: number) =>
  fireEvent.change(screen.getByLabelText(name, { selector: '[type=range]' }), { target: { value } })
const type = (name: string, value: string) => {
  fireEvent.focus(box(name))
  fireEvent.change(box(name), { target: { value } })
}
const enter = (name: string, value: string) => {
  type(name, value)
  fireEvent.blur(box(name))
}
const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name })
const sizes = () => reported.mock.calls.flat()

test('the size of an uploaded picture is taken over once, and edited from there', async () => {
  open()
  expect(button('Original size').disabled).toBe(true)
  act(() => setImage('/a.png'))
  await arrive(1920, 1080)
  expect(sizes()).toEqual(['1920 x 1080'])
  expect(screen.getByText('16:9')).toBeTruthy()
  expect(box('W').disabled).toBe(true)
  fireEvent.click(button('Custom'))
  expect(sizes()).toHaveLength(1)
  slide('W', 3840)
  expect(sizes().at(-1)).toBe('3840 x 2160')

  // What was chosen stays for the next picture; without any there is nothing to choose.
  act(() => setImage('/b.png'))
  await arrive(500, 500)
  expect(box('W').value).toBe('3840')
  await act(async () => picture.onerror())
  act(() => setImage(''))
  expect(button('Original size').disabled).toBe(true)
})

test('a drag keeps the proportions it began with, however many steps it has', () => {
  open({ width: 1920, height: 1080 })
  // Rounding at each step would have taken 14 px too much off the height.
  for (let width = 1919; width >= 1888; width--) slide('W', width)
  expect(sizes().at(-1)).toBe('1888 x 1062')
})

test('a lock keeps the proportions at which it was set', () => {
  open({ fixedRatio: false })
  slide('W', 2048)
  fireEvent.click(button('Lock aspect ratio'))
  slide('W', 1024)
  expect(sizes()).toEqual(['2048 x 1024', '1024 x 512'])
})

test.each([
  [
    { width: 1920, height: 1080 },
    [
      ['W', '1000'],
      ['W', '1920'],
    ],
    ['1000 x 563', '1920 x 1081'],
  ],
  [{ width: 4096, height: 1024 }, [['W', '512']], ['512 x 256']],
  [
    { fixedRatio: false },
    [
      ['H', ''],
      ['H', 'x'],
      ['W', '5000'],
    ],
    ['1024 x 256', '1024 x 256', '4096 x 256'],
  ],
] as const)('boxes of %j left at %j', (start, edits, result) => {
  open(start)
  for (const [name, text] of edits) enter(name, text)
  expect(sizes()).toEqual(result)
})

test('what is out of the limits is marked while it is typed', () => {
  open({ widthLimit: { min: 2000, max: 300 } })
  type('W', '250')
  expect(box('W').getAttribute('aria-invalid')).toBe('true')
  type('W', '300')
  expect(box('W').getAttribute('aria-invalid')).toBe('false')
  expect(sizes()).toEqual([])
})

test.each([
  [1024, 1024, '1:1'],
  [768, 1024, '3:4'],
  [1000, 563, '1000:563'],
  [0, 5, '1:1'],
])('%i x %i is %s', (width, height, label) => expect(ratioLabel({ width, height })).toBe(label))
