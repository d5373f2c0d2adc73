// @vitest-environment node
import { beforeEach, expect, it } from 'vitest'
import { testBackend } from '../testBackend'
import { type Caller, callerAs, callerOf, campaign, device } from '../testClient'

const backend = await testBackend()
const guest = callerOf(backend)
let mine: Caller

beforeEach(async () => {
  mine = await callerAs(backend)
})

it('follow a friend from the link to the reward, which comes once', async () => {
  // Both helpers ask the backend anew at each call, so the checks below can compare with the
  // figures from before the test and need no fixed totals.
  const stats = async () => (await mine('GET', '/invitations/me/stats')).data
  const coins = async () => (await mine('GET', '/users/me')).data.points
  const before = await stats()
  const { inviteCode, link } = (await mine('GET', '/invitations/me/link')).data
  expect(link).toBe(`${backend.url}/en/creation?inviteCode=${inviteCode}`)

  const visit = { ...device, ...campaign, access_url: link, device: 'web' }
  // Three reports, one by the inviter and two by a guest with the same device, may add just one
  // expected guest.
  for (const call of [mine, guest, guest]) await call('POST', '/stats/click/report', visit)
  expect(await stats()).toEqual({ ...before, pending: before.pending + 1 })

  // Signing up with the code makes acceptInvitation drop one waiting guest, so pending is back at
  // its old figure while totalInvited grows by one.
  await guest('POST', '/auth/register', { username: 'friend', password: 'letters1', inviteCode })
  const friend = await callerAs(backend, 'friend')
  expect(await stats()).toEqual({ ...before, totalInvited: before.totalInvited + 1 })
  expect((await mine('GET', '/invitations/me/list')).data[0]).toMatchObject({
    invitee: { username: 'friend' },
    inviterAwarded: false,
  })

  const saved = await coins()
  const { data: tools } = await guest('GET', '/ai-tools?size=100')
  const toolID = tools.find(({ name }: { name: string }) => name === 'text_to_image').id
  // The failing prompt comes first to show that it neither pays nor uses up the reward. The
  // balance goes from saved to saved + 38 with the lamp and stays there with the boat, because
  // rewardInviter has marked the friend by then.
  for (const prompt of ['failme', 'a lamp', 'a boat']) {
    await friend('POST', '/ai-generations', { toolID, generationParameters: { prompt } })
    backend.advance(10_000)
    expect(await coins()).toBe(saved + (prompt === 'failme' ? 0 : 38))
  }
  expect((await mine('GET', '/invitations/me/list')).data[0].inviterAwarded).toBe(true)
})

it('stay when the friend leaves, without a name', async () => {
  const { data } = await mine('GET', '/invitations/me/list')
  // Rows may lack an invitee, so the search skips those before a username is read.
  const { username } = data.find((row: { invitee?: object }) => row.invitee).invitee
  const friend = await callerAs(backend, username)
  await friend('DELETE', '/users/me', { password: 'demo1234' })
  const after = (await mine('GET', '/invitations/me/list')).data
  // The row itself has to stay. Searching the whole answer as text catches the name in whatever
  // field it might remain.
  expect(after).toHaveLength(data.length)
  expect(JSON.stringify(after)).not.toContain(username)
})
