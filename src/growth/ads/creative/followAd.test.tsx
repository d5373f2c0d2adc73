import { fireEvent, screen, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { AdButton } from './AdButton'

test.each([
  [' inner://community ', '/jp/community'],
  ['inner:///creation/tools?x=1', '/jp/creation/tools?x=1'],
  ['inner://', '/jp/'],
  ['download://ios', '/jp/download'],
  ['https://a.example/tea', null],
  ['javascript:alert(1)', null],
  ['', null],
])('an ad for "%s" is reported and leads to %s', async (url, expected) => {
  const open = vi.fn()
  vi.stubGlobal('open', open)
  const backend = answer({ 'POST /advertise/report': null })
  const ad = { adId: 'a1', url, imageURL: '/a.webp' }
  const { router } = renderAt('/jp', <AdButton slot={{ locationCode: 'x', ads: [ad] }} ad={ad} />)
  fireEvent.click(screen.getByRole('button', { name: '广告' }))

  await waitFor(() => expect(backend).toHaveBeenCalledOnce())
  expect(JSON.parse(backend.mock.lastCall![1]!.body as string)).toMatchObject({
    adId: 'a1',
    event: 'click',
  })
  const { pathname, search } = router.state.location
  expect(pathname + search).toBe(expected ?? '/jp')
  expect(open.mock.calls).toEqual(
    url.startsWith('https') ? [[url, '_blank', 'noopener,noreferrer']] : [],
  )
})
