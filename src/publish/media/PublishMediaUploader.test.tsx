import { act, fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { answer } from '#/test/answer'
import { PublishMediaUploader } from './PublishMediaUploader'

test('the list ends at its limit, however many files are on their way', async () => {
  const arrivals: (() => void)[] = []
  answer({
    'POST /files/upload': ({ body }: { body: FormData }) => {
      const { name } = body.get('file') as File
      return new Promise((resolve) =>
        arrivals.push(() => resolve({ id: name, fileURL: `/${name}` })),
      )
    },
  })
  const onError = vi.fn()
  render(
    <PublishMediaUploader multiple maxCount={3} onError={onError} ariaLabel="Pictures">
      {({ items }) => <output>{items.map(({ fileName }) => fileName).join(' ')}</output>}
    </PublishMediaUploader>,
  )
  const drop = (names: string) => {
    const files = names.split(' ').map((name) => new File(['x'], name, { type: 'image/png' }))
    return act(async () => {
      fireEvent.drop(screen.getByLabelText('Pictures'), { dataTransfer: { files } })
    })
  }
  const full = '最多支持上传 3 个文件'

  await drop('a b c d')
  expect(onError.mock.calls).toEqual([[full]])
  // Only what has arrived takes a place.
  await drop('e f')
  await act(async () => [1, 0, 4, 2, 3].forEach((place) => arrivals[place]!()))
  expect(screen.getByRole('status').textContent).toBe('b a f')
  await drop('g')
  expect(onError.mock.calls).toEqual([[full], [full]])
  expect(arrivals).toHaveLength(5)
})
