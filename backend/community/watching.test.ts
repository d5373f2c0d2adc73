// @vitest-environment node
import { expect, it } from 'vitest'
import { type Backend, startBackend } from '../server'
import { callerOf } from '../testClient'

/**
 * Each test gets a server of its own, because the options are fixed when it starts. "finally"
 * closes it also when an expectation fails, and the failure still reaches the test runner.
 */
async function withBackend(
  options: Parameters<typeof startBackend>[0],
  run: (backend: Backend) => Promise<void>,
) {
  const backend = await startBackend(options)
  await run(backend).finally(() => backend.close())
}

it('tells six series of eight parts in a tab of their own', () =>
  withBackend({}, async (backend) => {
    const call = callerOf(backend)
    const { data: tabs } = await call('GET', '/homepage/tabs')
    const { url } = tabs.find(
      ({ displayName }: { displayName: Record<string, string> }) =>
        displayName['zh-hans'] === '短剧',
    )
    // The tab gives its address with "/api" in front, which the paths handed to the caller leave
    // out.
    const { data: series } = await call('GET', url.replace('/api', ''))
    expect(series).toHaveLength(6)
    for (const { id, tags } of series) {
      // A row of the series tab is a post; its tag of the scope "drama" leads to the whole series.
      const { id: drama } = tags.find(({ scope }: { scope: string }) => scope === 'drama')
      const { data: episodes, pagination } = await call('GET', `/dramas/${drama}/episodes?size=50`)
      // The post that stands for a series has to be its first part.
      expect(episodes[0].id).toBe(id)
      expect(episodes.map((part: { episodeNumber: number }) => part.episodeNumber)).toEqual([
        1, 2, 3, 4, 5, 6, 7, 8,
      ])
      expect(pagination.has_next).toBe(false)
    }
  }))

it('can be crowded, also after a reset', () =>
  withBackend({ crowded: true }, async (backend) => {
    // The reset comes before any counting, so the totals show that the crowd is there again and
    // not just left from the start.
    backend.reset()
    // The total counts all rows of a list, whatever the page size, so one request per path is
    // enough.
    const total = async (path: string) => (await callerOf(backend)('GET', path)).pagination.total
    expect(await total('/homepage/short-videos')).toBeGreaterThanOrEqual(250)
    expect(await total('/homepage/for-you')).toBeGreaterThanOrEqual(500)
    for (const kind of ['video', 'image']) {
      expect(await total(`/gallery?contentType=${kind}&sort=hot`)).toBeGreaterThanOrEqual(500)
    }
  }))
