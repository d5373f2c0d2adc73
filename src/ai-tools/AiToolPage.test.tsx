/*
 * Renders the tool page at an address with canned answers and moves through the history, to pin
 * down what an entry keeps: its scroll place, its filled-in form and an earlier generation. A test
 * begins with open, which hands back the means to move on. There the replace option stands for a
 * change of tab, a plain address for a new visit and a number for a step back or forth.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { beforeEach, expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import AiToolPage from './AiToolPage'

const fields = [
  { key: 'prompt', type: 'input', label: 'Prompt', rows: 1 },
  { key: 'seed', type: 'number', label: 'Seed' },
  { key: 'tags', type: 'label_input', label: 'Tags' },
  { key: 'size', type: 'image_ratio', label: 'Size' },
  { key: 'steps', type: 'number', label: 'Steps', advancedSetting: true },
]
/**
 * Both tools get the same fields, so a prompt that leaked from one to the other would show in the
 * form.
 */
const tool = (name: string) => ({ name, displayName: { en: name }, uiConfig: { fields } })
const at = (id: number, more = '') => `/en/creation/tools/ai-tool?id=${id}${more}`

async function open(address: string) {
  answer({
    'GET /ai-tools/7': tool('Poster'),
    'GET /ai-tools/8': tool('Scene'),
    'GET /ai-generations/5': { generationParameters: { prompt: 'A lighthouse' } },
    'GET /settings/public/ai_tags': {
      value: [{ category: { en: 'Mood' }, tags: [{ en: 'dreamy' }] }],
    },
  })
  const { router, container } = renderAt(
    address,
    <NavigationTransitionProvider locale="en">
      <AiToolPage />
    </NavigationTransitionProvider>,
  )
  // The form appears only after the tool has been answered, so open and go both wait for the
  // prompt.
  await field()
  return {
    go: async (to: string | number, options?: object) => {
      await act(() => (typeof to === 'string' ? router.navigate(to, options) : router.navigate(to)))
      await field()
    },
    scroller: () => container.querySelector('.overflow-y-auto')!,
  }
}
const field = () => screen.findByLabelText<HTMLInputElement>('Prompt')
const write = async (value: string) => fireEvent.change(await field(), { target: { value } })
const written = async () => (await field()).value
const sync = () => screen.getByRole<HTMLInputElement>('checkbox')

beforeEach(() => {
  // Nothing is left of the test before.
  useUserStore.getState().clearAuth()
  useUserStore.getState().setAuth({ id: 1 }, 'token')
})

test('a new visit starts at the top, the other tab of the same tool keeps the place', async () => {
  const { go, scroller } = await open(at(7))
  scroller().scrollTop = 200
  // A replaced address leaves the count of visits alone. That count is the key of the content, so
  // the same element lives on with its 200.
  await go(at(8), { replace: true })
  expect(scroller().scrollTop).toBe(200)
  // The address is the same as before, but pushing it counts as a new visit and mounts new
  // content.
  await go(at(8))
  expect(scroller().scrollTop).toBe(0)
})

test('a step back finds the form as it was filled in, but nobody else finds it', async () => {
  const { go } = await open(at(7))
  const seed = () => screen.getByLabelText<HTMLInputElement>('Seed')
  await write('A city')
  // The keyboard is still there when the page goes.
  fireEvent.focus(seed())
  fireEvent.change(seed(), { target: { value: '12' } })
  fireEvent.click(await screen.findByRole('button', { name: /^More/ }))
  fireEvent.click(screen.getByRole('button', { name: 'dreamy' }))
  fireEvent.click(sync())
  const button = (name: string) => screen.getByRole('button', { name })
  for (const name of ['Unlock aspect ratio', 'Basic settings', 'Advanced settings']) {
    fireEvent.click(button(name))
  }
  const isOpen = (name: string) => button(name).getAttribute('aria-expanded') === 'true'
  // In order: prompt, seed, counter of tags, sync box, whether the ratio is unlocked, and the two
  // sections. A button that offers to lock means that the ratio is unlocked now.
  const found = async () => [
    await written(),
    seed().value,
    (await screen.findByText(/\/50$/)).textContent,
    sync().checked,
    screen.queryByLabelText('Lock aspect ratio') !== null,
    isOpen('Basic settings'),
    isOpen('Advanced settings'),
  ]

  await go(at(7))
  const untouched = ['', '', '0/50', true, false, true, false]
  expect(await found()).toEqual(untouched)
  await go(-1)
  expect(await found()).toEqual(['A city', '12', '1/50', false, true, false, true])
  await go(1)
  // The person signs out while the filled-in form lies one step back, so that step must find an
  // empty one.
  act(() => useUserStore.getState().clearAuth())
  await go(-1)
  expect(await found()).toEqual(untouched)
})

test('an earlier generation fills only the tool that it was opened with, and only once', async () => {
  const { go } = await open(at(7, '&generationID=5'))
  await waitFor(async () => expect(await written()).toBe('A lighthouse'))
  // An emptied prompt tells a kept form from a second filling, which would bring the lighthouse
  // back.
  await write('')
  await go(at(7))
  await go(-1)
  expect(await written()).toBe('')

  // The tabs of a tool keep the generation in the address.
  fireEvent.click(sync())
  await go(at(8, '&generationID=5'), { replace: true })
  await go(at(7))
  await go(-1)
  // Tool 8 was reached by a tab, so its prompt stays empty although the address names generation
  // 5. The box switched off under tool 7 stays off.
  expect([await written(), sync().checked]).toEqual(['', false])
})
