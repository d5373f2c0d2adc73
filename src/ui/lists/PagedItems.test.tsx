import { act, fireEvent, screen } from '@testing-library/react'
import type { ComponentProps } from 'react'
import { expect, test } from 'vitest'
import { get } from '#/core/http/http'
import { usePagedList } from '#/core/requests/usePagedList'
import { answer, envelope, json, refusal } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import { PagedItems } from './PagedItems'

function Works(props: Partial<ComponentProps<typeof PagedItems>>) {
  const works = usePagedList<{ id: number }>(
    ({ page, signal }) => get('/works', { page }, { signal }),
    'all',
  )
  return (
    <PagedItems list={works} empty="No works yet" {...props}>
      <ul>
        {works.items.map(({ id }) => (
          <li key={id}>{id}</li>
        ))}
      </ul>
    </PagedItems>
  )
}

const shown = () => screen.queryAllByRole('listitem').map((item) => item.textContent)

test('a list scrolls on, says why it stopped, and goes on when asked', async () => {
  const { show } = fakeIntersections()
  const failing = new Set(['1', '3'])
  const backend = answer({
    'GET /works': ({ url }: { url: URL }) => {
      const page = url.searchParams.get('page')!
      if (failing.delete(page)) return json(refusal(500, `Page ${page} is not there`), 500)
      return json(envelope([{ id: Number(page) }], { has_next: page !== '3' }))
    },
  })
  const { container } = renderAt('/en', <Works />)
  expect(screen.getByLabelText('Loading...')).toBeTruthy()
  await screen.findByText('Page 1 is not there')
  fireEvent.click(screen.getByText('Retry'))
  await screen.findByText('1')
  expect(backend).toHaveBeenCalledTimes(2)

  await show(container.querySelector('ul + div')!)
  await screen.findByText('Page 3 is not there')
  expect(shown()).toEqual(['1', '2'])
  await act(async () => fireEvent.click(screen.getByText('Retry')))
  await screen.findByText('No more content')
  expect(shown()).toEqual(['1', '2', '3'])
  expect(backend).toHaveBeenCalledTimes(5)
})

test('an empty list says so in its own words', async () => {
  answer({ 'GET /works': [] })
  renderAt('/en', <Works />)
  expect(await screen.findByText('No works yet')).toBeTruthy()
})

test('a list can wait for a press, and keep quiet about what went wrong', async () => {
  const pages = [json(refusal(500, 'Down'), 500), [{ id: 2 }]]
  answer({
    'GET /works': ({ url }: { url: URL }) =>
      url.searchParams.get('page') === '1'
        ? json(envelope([{ id: 1 }], { has_next: true }))
        : pages.shift(),
  })
  renderAt('/en', <Works moreButton="More works" failedText={null} noMoreText={null} />)
  const more = async () => {
    const button = await screen.findByText('More works')
    await act(async () => fireEvent.click(button))
  }
  await more()
  expect([shown(), screen.queryByRole('alert')]).toEqual([['1'], null])
  await more()
  expect(shown()).toEqual(['1', '2'])
  expect(screen.queryByText('More works') ?? screen.queryByText('No more content')).toBeNull()
})
