/*
 * Checks that adding a second page to a long list does not redraw the cards already on screen. The
 * same scenario runs against three screens, which differ just in the `draw` function. A getter on
 * the first post's title counts how often a card reads it, which stands for being drawn.
 */
import { act, screen } from '@testing-library/react'
import { createRef, useState } from 'react'
import { expect, test } from 'vitest'
import type { PagedList } from '#/core/requests/usePagedList'
import { useUserStore } from '#/core/session/useUserStore'
import { renderAt } from '#/test/renderAt'
import { PublicProfile } from '../public/PublicProfile'
import { FavoritesTab } from './FavoritesTab'
import type { MixedFavoriteItem } from './mixedFavorites'
import { WorksTab } from './WorksTab'

const place = { viewerBackTo: '', rootRef: createRef<Element>() }
const nothing = () => {}

test.each([
  ['own works', (list: never) => <WorksTab list={list} {...place} />],
  ['favourites', (list: never) => <FavoritesTab list={list} {...place} onOpenWork={nothing} />],
  [
    'a public profile',
    (list: never) => <PublicProfile userId="7" profile={{}} posts={list} onBack={nothing} />,
  ],
])('another page of %s leaves the cards alone that are there', (_, draw) => {
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  let drawn = 0
  const post = (id: string) => ({
    id,
    kind: 'post',
    get title() {
      drawn++
      return `Post ${id}`
    },
  })
  // Made once and reused in both lists: a fresh object for post 1 would count as a change and
  // defeat memoized cards.
  const first = post('1')
  const list = (items: object[]) =>
    ({
      items: items as MixedFavoriteItem[],
      hasMore: false,
      loading: false,
      error: null,
    }) as PagedList<MixedFavoriteItem> as never
  let grow = nothing
  function Tab() {
    const [items, setItems] = useState<object[]>([first])
    // Hands the state setter out of the component, so the test can add the page later.
    grow = () => setItems([first, { id: '2', kind: 'post', title: 'Post 2' }])
    return draw(list(items))
  }
  renderAt('/en/personal', <Tab />)
  expect(drawn).toBeGreaterThan(0)
  // The first drawing has proved that the counter works; from zero, a single further read of the
  // title fails the test.
  drawn = 0
  act(() => grow())
  expect(screen.getByText('Post 2')).toBeTruthy()
  expect(drawn).toBe(0)
})
