// @vitest-environment node
import { expect, it } from 'vitest'
import { testBackend } from '../testBackend'
import { callerAs, callerOf } from '../testClient'

const backend = await testBackend()

it('lists dramas and drafts in pages and deletes each by its own address', async () => {
  const mine = await callerAs(backend)
  // Twenty is also the number of rows expected below, so the first page has to be full and a
  // second one has to exist.
  const page = (number: number) => mine('GET', `/short-videos/dramas?page=${number}&size=20`)
  const first = await page(1)
  expect(first.data).toHaveLength(20)
  expect(first.pagination.has_next).toBe(true)
  // The first row beyond page one. Once two rows before it are gone, it moves from place 21 to 19
  // and must show up on page one.
  const next = (await page(2)).data[0]

  const drama = first.data.find((row: { type: string }) => row.type === 'drama')
  const draft = first.data.find((row: { type: string }) => row.type === 'draft')
  // Both kinds share one list, but each address knows only its own kind, so a crossed id is not
  // found.
  expect((await mine('DELETE', `/short-videos/dramas/drafts/${drama.id}`)).status).toBe(404)
  expect((await mine('DELETE', `/short-videos/dramas/${draft.id}`)).status).toBe(404)
  const other = await callerAs(backend, 'yuki_t')
  expect((await other('DELETE', `/short-videos/dramas/${drama.id}`)).status).toBe(404)

  expect((await mine('DELETE', `/short-videos/dramas/drafts/${draft.id}`)).status).toBe(200)
  expect((await mine('DELETE', `/short-videos/dramas/${drama.id}`)).status).toBe(200)
  const after = await page(1)
  // Exactly two fewer: the three refused attempts above must not have removed anything.
  expect(after.pagination.total).toBe(first.pagination.total - 2)
  expect(after.data.map(({ id }: { id: string }) => id)).toContain(next.id)
  expect((await callerOf(backend)('GET', '/short-videos/dramas')).status).toBe(401)
})
