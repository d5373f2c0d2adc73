/*
 * Runs the provider against a made-up system setting and reads the outcome from the root element,
 * the storage and the toasts. `open` sets the forced theme and renders; `system.change` then plays
 * a visitor who switches the system between light and dark. The theme store outlives each render,
 * so it is put back after every test.
 */
import { act, render } from '@testing-library/react'
import { readFileSync } from 'node:fs'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { settings } from '#/core/settings'
import { setAppMessage } from '../feedback'
import { palettes, themeVariables, type ThemeName } from './palettes'
import { useCurrentTheme } from './useCurrentTheme'
import { ThemeProvider, useTheme } from './ThemeProvider'

const root = document.documentElement
const toasts = { success: vi.fn(), error: vi.fn(), info: vi.fn(), warning: vi.fn() }
let system: { matches: boolean; change: (dark: boolean) => void }

beforeEach(() => {
  const listeners = new Set<() => void>()
  system = {
    matches: true,
    // The value has to change before the listeners run, because the provider reads `matches` again
    // inside its own.
    change(dark) {
      system.matches = dark
      act(() => listeners.forEach((changed) => changed()))
    },
  }
  // The provider keeps this one object from mount on, so `matches` is a getter and not a copy of
  // the first value.
  const media = {
    get matches() {
      return system.matches
    },
    addEventListener: (_: string, changed: () => void) => listeners.add(changed),
    removeEventListener: (_: string, changed: () => void) => listeners.delete(changed),
  }
  vi.stubGlobal('matchMedia', () => media)
  setAppMessage(toasts)
})
afterEach(() => {
  settings.forcedTheme = 'dark'
  useCurrentTheme.setState(useCurrentTheme.getInitialState())
  setAppMessage(null)
})

/**
 * An empty `forced` means that no theme is forced. What comes back is a function, since `theme` is
 * assigned anew on each render of `Screen`.
 */
function open(forced: string, defaultTheme?: ThemeName) {
  settings.forcedTheme = forced
  let theme!: ReturnType<typeof useTheme>
  function Screen() {
    theme = useTheme()
    return null
  }
  render(
    <ThemeProvider defaultTheme={defaultTheme}>
      <Screen />
    </ThemeProvider>,
  )
  return () => theme
}
const look = () => [root.dataset.theme, root.classList.contains('dark')]

test('a forced theme holds, whatever the system and the storage say', () => {
  localStorage.setItem('mivo:theme', 'light')
  open('dark')
  expect(look()).toEqual(['dark', true])
  // With the stored "light" gone as well, a change of the system still neither shows nor writes
  // anything.
  localStorage.clear()
  system.change(false)
  expect(look()).toEqual(['dark', true])
  expect(localStorage).toHaveLength(0)
})

test('without a forced theme the system decides until there is a choice', () => {
  open('', 'light')
  expect(look()).toEqual(['dark', true])
  // Mounting has stored "dark". A name that no palette has counts as no choice, so the next change
  // is followed and stores "light"; that is a valid name, and the change after it is ignored.
  localStorage.setItem('mivo:theme', 'no theme')
  system.change(false)
  expect(look()).toEqual(['light', false])
  expect(localStorage.getItem('mivo:theme')).toBe('light')
  system.change(true)
  expect(look()).toEqual(['light', false])
})

test('the third palette follows the system in its darkness only', () => {
  open('', 'custom')
  expect(look()).toEqual(['custom', true])
  system.change(false)
  expect(look()).toEqual(['custom', false])
  // "custom" is not stored while it follows the system, so later changes still reach it.
  expect(localStorage).toHaveLength(0)
})

test('a switch is shown, stored and told', () => {
  const theme = open('dark')
  act(() => theme().switchTheme('custom'))
  expect(look()).toEqual(['custom', false])
  // The whole list is compared, to see that the marks of the dark theme are gone too.
  expect([...root.classList]).toEqual(['app-theme-custom'])
  expect(root.style.getPropertyValue('--app-border-radius')).toBe('8px')
  expect(localStorage.getItem('mivo:theme')).toBe('custom')
  expect(toasts.info).toHaveBeenCalledWith('已切换到自定义主题')
})

// Case and white space are evened out first. A dark value changed in the palettes but not in
// tokens.css fails here.
test('static pages are drawn in the very colours that the script sets', () => {
  const tokens = readFileSync('src/styles/tokens.css', 'utf8').toLowerCase().replace(/\s+/g, ' ')
  for (const [name, value] of Object.entries(themeVariables(palettes.dark))) {
    expect(tokens).toContain(`${name}: ${value.toLowerCase()};`)
  }
})
