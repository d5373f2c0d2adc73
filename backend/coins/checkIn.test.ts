// @vitest-environment node
import { beforeEach, expect, it } from 'vitest'
import { testBackend } from '../testBackend'
import { type Caller, callerAs } from '../testClient'

const backend = await testBackend()
let call: Caller

beforeEach(async () => {
  // Somebody whose calendar is still empty.
  call = await callerAs(backend, 'yuki_t')
})

const activity_code = 'daily_sign_in_30'
const nextDay = () => backend.advance(86_400_000)
const sign = async () => (await call('POST', '/sign-in/sign', { activity_code })).data
const calendar = async () =>
  (await call('GET', `/sign-in/calendar?activity_code=${activity_code}`)).data as {
    days: { date: string; is_signed_in: boolean }[]
    continuous_days: number
    remaining_makeup_count: number
  }
const makeUp = async (place: number) => {
  const makeup_date = (await calendar()).days[place]?.date
  return (await call('POST', '/sign-in/makeup', { activity_code, makeup_date })).data
}

it('rewards a whole month and then begins anew', async () => {
  let coins = 0
  for (let day = 1; day <= 28; day += 1) {
    const { record } = await sign()
    expect(record.continuous_days).toBe(day)
    coins += record.total_reward_points
    if (day < 28) nextDay()
  }
  expect(coins).toBe(28 * 3 + 20 * 3 + 88)
  expect((await calendar()).days.every((day) => day.is_signed_in)).toBe(true)
  expect(await sign()).toMatchObject({ success: false })
  nextDay()
  expect(await calendar()).toMatchObject({ continuous_days: 0 })
  expect((await sign()).record.continuous_days).toBe(1)
  const { data } = await call('GET', '/user-points/transactions?size=100')
  expect(data).toHaveLength(29)
  expect(data[0].balanceAfter).toBe(coins + 3)
})

it('lets yesterday be made up for, once a week, with the reward that this reaches', async () => {
  for (let day = 1; day <= 5; day += 1) {
    await sign()
    nextDay()
  }
  nextDay()
  expect((await sign()).record).toMatchObject({ total_reward_points: 3, continuous_days: 1 })
  expect(await makeUp(3)).toMatchObject({ success: false })
  expect((await makeUp(5)).record).toMatchObject({ total_reward_points: 23, continuous_days: 7 })
  expect(await calendar()).toMatchObject({ continuous_days: 7, remaining_makeup_count: 0 })
  nextDay()
  expect((await calendar()).remaining_makeup_count).toBe(1)
})

it('begins anew after a day that is lost', async () => {
  const today = async () => (await calendar()).days.findIndex((day) => !day.is_signed_in) + 1
  await sign()
  nextDay()
  nextDay()
  expect((await makeUp(1)).success).toBe(true)
  await sign()
  nextDay()
  nextDay()
  // The week's chance is used up: the missed day ends the cycle.
  expect(await today()).toBe(1)
  await sign()
  nextDay()
  nextDay()
  nextDay()
  // Two missed days cannot be mended, chance or not.
  expect(await calendar()).toMatchObject({ continuous_days: 0, remaining_makeup_count: 1 })
  expect(await today()).toBe(1)
})
