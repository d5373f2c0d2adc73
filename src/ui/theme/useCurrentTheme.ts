import { create } from 'zustand'
import { safeLocal } from '#/core/safeStorage'
import { settings } from '#/core/settings'
import { palettes, type ThemeName } from './palettes'

const STORAGE_KEY = 'mivo:theme'

const themeNamed = (name: string | null): ThemeName | null =>
  name && Object.prototype.hasOwnProperty.call(palettes, name) ? (name as ThemeName) : null

/** Set by the build; neither the visitor's system nor an earlier choice changes it. */
export const forcedTheme = () => themeNamed(settings.forcedTheme)

export const storedTheme = () => themeNamed(safeLocal.get(STORAGE_KEY))
export const storeTheme = (theme: ThemeName) => safeLocal.set(STORAGE_KEY, theme)

export interface Theme {
  theme: ThemeName
  /** Whether controls are drawn for a dark page; apart from the theme, "custom" can be either. */
  isDark: boolean
}

/** A store: what `switchTheme` and the system change reaches the provider through it. */
export const useCurrentTheme = create<Theme>(() => {
  const theme = forcedTheme() ?? 'light'
  return { theme, isDark: theme === 'dark' }
})
