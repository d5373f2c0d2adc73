import { expect, test } from 'vitest'
import { answer } from '#/test/answer'
import { getAiToolCategories, getAiTools } from './ai-tools/aiToolApi'
import { getPointPackages } from './credits/rechargeApi'
import { getGallery } from './gallery/galleryApi'
import { getHomepageStars } from './homepage/homepageApi'
import { getMyInvitationList } from './invitations/invitationApi'
import { notificationApi } from './notifications/notificationApi'
import { postAuthor } from './posts/postAuthor'
import { getPosts } from './posts/postApi'
import { userProfileApi } from './users/userProfileApi'

test.each<[string, () => Promise<{ data: unknown }>, unknown[], unknown]>([
  ['/point-packages', () => getPointPackages(), [null, { id: 1 }], [{ id: 1 }]],
  ['/gallery', () => getGallery({}), [null, { id: 1, prompt: 42 }], [{ id: 1, prompt: '42' }]],
  [
    '/homepage/stars',
    () => getHomepageStars({}),
    [null, { users: [null, { id: 2 }] }],
    [{ users: [{ id: 2 }] }],
  ],
  [
    '/notifications/categories',
    notificationApi.getNotificationCategories,
    [
      { type: {}, name: { en: 'News' } },
      { type: 'system', unreadCount: '2' },
    ],
    [{ type: 'system', unreadCount: 2 }],
  ],
  // Without an id it leads nowhere, and its empty list would stand for all.
  ['/ai-tool-categories', () => getAiToolCategories(), [{ name: 'A' }, { id: 2 }], [{ id: 2 }]],
  [
    '/ai-tools',
    () => getAiTools({}),
    [{ uiConfig: { fields: [{ key: 'size', sliderMinValue: {}, maxLength: '5' }] } }],
    [{ uiConfig: { fields: [{ key: 'size', maxLength: 5 }] } }],
  ],
  ['/invitations/me/list', () => getMyInvitationList(), [{ inviteeID: {} }], [{}]],
  [
    '/users/7/following',
    () => userProfileApi.following(7),
    [null, { following: { nickname: 42, avatar: 42 } }],
    [{ following: { nickname: '42' } }],
  ],
])('%s is read where it enters', async (path, call, rows, expected) => {
  answer({ [`GET ${path}`]: rows })
  expect((await call()).data).toEqual(expected)
})

test('a name that is none gives way to the next best one', async () => {
  answer({ 'GET /posts': [{ author: { nickname: {}, username: 42 } }] })
  const { data, rows } = await getPosts({})
  expect(postAuthor(data![0]!).name).toBe('42')
  expect(rows).toBe(1)
})
