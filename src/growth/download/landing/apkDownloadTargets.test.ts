/*
 * Checks how addresses are looked up and kept: the backup after a failure, one request for visits
 * of the same campaign, a new one for another.
 */
import { expect, test, vi } from 'vitest'
import { answer, json, refusal } from '#/test/answer'

// Hoisted above the imports, so the backup address is in place before the tested module is loaded.
vi.hoisted(() => {
  vi.stubEnv('VITE_BACKUP_APP_DOWNLOAD_URL', 'https://files.example/backup.apk')
})

const { resolveApkDownloadTargets } = await import('./apkDownloadTargets')

const at = (search: string) => window.history.replaceState(null, '', `/en/download${search}`)

test('each campaign is looked up once, and a failed look-up is not kept', async () => {
  localStorage.setItem('mivoai_utm_attribution', '{"utm_source":"old","utm_medium":"card"}')
  at('?utm_source=poster')
  const backup = { url: 'https://files.example/backup.apk', iosUrl: '' }
  answer({ 'GET /apk/package': () => json(refusal(503, 'Down'), 503) })
  expect(await resolveApkDownloadTargets()).toEqual(backup)

  const asked = answer({
    'GET /apk/package': ({ url }: { url: URL }) => ({ downloadUrl: ` /a.apk${url.search} ` }),
  })
  // The source in the address wins over the stored one, the medium is filled in from storage, and
  // the spaces are trimmed.
  const mine = { url: '/a.apk?utm_source=poster&utm_medium=card', iosUrl: '' }
  const both = [resolveApkDownloadTargets(), resolveApkDownloadTargets()]
  expect(await Promise.all(both)).toEqual([mine, mine])
  expect(await resolveApkDownloadTargets()).toEqual(mine)
  expect(asked).toHaveBeenCalledTimes(1)

  at('?utm_source=poster&utm_campaign=spring')
  await resolveApkDownloadTargets()
  expect(asked).toHaveBeenCalledTimes(2)
})
