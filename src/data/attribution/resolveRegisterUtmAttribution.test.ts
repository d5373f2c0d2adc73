import { expect, test, vi } from 'vitest'
import { answer, json, refusal } from '#/test/answer'
import { persistInviteCode, readStoredInviteCode } from './inviteCode'
import { resolveRegisterUtmAttribution } from './resolveRegisterUtmAttribution'

const lookup = { found: true, utm_source: 'apk', utm_medium: 'apk', utm_campaign: 'apk' }

test('each value comes from the first source that has it', async () => {
  window.history.replaceState(null, '', '/en?utm_source=%20query%20&utm_medium=')
  localStorage.setItem('mivoai_utm_attribution', '{"utm_source":"old","utm_medium":"stored"}')
  answer({ 'POST /apk/attribution': lookup })
  expect(await resolveRegisterUtmAttribution()).toEqual({
    utm_source: 'query',
    utm_medium: 'stored',
    utm_campaign: 'apk',
  })
  expect(await resolveRegisterUtmAttribution({ utm_source: '' })).not.toHaveProperty('utm_source')
})

test('a device that is not known and a failed lookup add nothing', async () => {
  window.history.replaceState(null, '', '/en')
  localStorage.setItem('mivoai_utm_attribution', 'broken')
  answer({ 'POST /apk/attribution': { ...lookup, found: false } })
  expect(await resolveRegisterUtmAttribution()).toEqual({})
  answer({ 'POST /apk/attribution': () => json(refusal(503, 'Down'), 503) })
  expect(await resolveRegisterUtmAttribution()).toEqual({})
})

test('nobody waits long for a service that does not answer', async () => {
  vi.useFakeTimers()
  window.history.replaceState(null, '', '/en?utm_source=poster')
  answer({ 'POST /apk/attribution': () => new Promise(() => {}) })
  const found = vi.fn()
  void resolveRegisterUtmAttribution().then(found)
  await vi.advanceTimersByTimeAsync(3000)
  expect(found).toHaveBeenCalledWith({ utm_source: 'poster' })
})

test('an invite code keeps 16 characters, and an empty one the code before', () => {
  expect(persistInviteCode(' 12345678901234567890 ')).toBe('1234567890123456')
  expect(persistInviteCode('  ')).toBe('')
  expect(readStoredInviteCode()).toBe('1234567890123456')
})
