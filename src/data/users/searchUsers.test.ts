import { expect, test } from 'vitest'
import { answer } from '#/test/answer'
import { searchUsers } from './searchUsers'

test('drops rows without an id and reads each name under which one may come', async () => {
  const backend = answer({
    'GET /users/search': {
      users: [
        { id: '', userId: 9 },
        { ID: 0, username: 'zero' },
        { user_id: ' 7 ', nickname: 'Seven', avatarUrl: '/seven.webp' },
        'no row',
      ],
    },
  })
  const { data } = await searchUsers(' ann ', { size: 100 })
  expect(data).toEqual([
    { id: '0', username: 'zero', avatar: null },
    { id: '7', nickname: 'Seven', avatar: '/seven.webp' },
  ])
  expect(backend.mock.calls[0]![0]).toContain('?keyword=ann&page=1&size=100')
})

test('a blank keyword asks nobody, a failure finds nobody', async () => {
  const backend = answer({})
  expect(await searchUsers('  ')).toMatchObject({ success: true, data: [] })
  expect(backend).not.toHaveBeenCalled()
  expect(await searchUsers('ann')).toMatchObject({ success: false, data: [] })
})
