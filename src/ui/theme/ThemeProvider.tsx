import {
  createContext,
  useContext,
  useEffect,
  useLayoutEffect,
  useMemo,
  useState,
  type ReactNode,
} from 'react'
import { isNativeShell } from '#/core/native/shell'
import { safeLocal } from '#/core/safeStorage'
import { settings } from '#/core/settings'
import { toast } from '../feedback'
import { palettes, themeVariables, type ThemeName } from './palettes'

interface Theme {
  theme: ThemeName
  /** Whether controls are drawn for a dark page; apart from the theme, "custom" can be either. */
  isDark: boolean
}
interface ThemeSwitch extends Theme {
  switchTheme: (theme: ThemeName) => void
}

const ThemeContext = createContext<ThemeSwitch | null>(null)

export function useTheme(): ThemeSwitch {
  const theme = useContext(ThemeContext)
  if (!theme) throw new Error('useTheme needs a ThemeProvider above it')
  return theme
}

const WORDS: Record<ThemeName, string> = { light: '亮色', dark: '暗色', custom: '自定义' }

const STORAGE_KEY = 'mivo:theme'
const storeTheme = (theme: ThemeName) => safeLocal.set(STORAGE_KEY, theme)
const themeNamed = (name: string | null): ThemeName | null =>
  name && Object.prototype.hasOwnProperty.call(palettes, name) ? (name as ThemeName) : null
/** Set by the build; neither the visitor's system nor an earlier choice changes it. */
const forcedTheme = () => themeNamed(settings.forcedTheme)

/** The marks and variables that every stylesheet reads; the dark ones stand in tokens.css too. */
function applyTheme({ theme, isDark }: Theme) {
  const { style, classList, dataset } = document.documentElement
  for (const [name, value] of Object.entries(themeVariables(palettes[theme]))) {
    style.setProperty(name, value)
  }
  style.colorScheme = isDark ? 'dark' : 'light'
  for (const name of Object.keys(palettes)) classList.toggle(`app-theme-${name}`, name === theme)
  classList.toggle('dark', isDark)
  dataset.theme = theme
}

/** Decides the theme for the whole page. */
export function ThemeProvider({
  children,
  defaultTheme = 'light',
}: {
  children: ReactNode
  defaultTheme?: ThemeName
}) {
  const [current, setCurrent] = useState<Theme>(() => {
    const theme = forcedTheme() ?? 'light'
    return { theme, isDark: theme === 'dark' }
  })

  useEffect(() => {
    if (!isNativeShell()) return
    const { classList } = document.documentElement
    classList.add('is-native-app')
    return () => classList.remove('is-native-app')
  }, [])

  useEffect(() => {
    if (forcedTheme()) return
    const system = window.matchMedia('(prefers-color-scheme: dark)')
    const follow = () => {
      const isDark = system.matches
      const theme = defaultTheme === 'custom' ? 'custom' : isDark ? 'dark' : 'light'
      setCurrent({ theme, isDark })
      if (theme !== 'custom') storeTheme(theme)
    }
    follow()
    const changed = () => {
      if (!themeNamed(safeLocal.get(STORAGE_KEY))) follow()
    }
    system.addEventListener('change', changed)
    return () => system.removeEventListener('change', changed)
  }, [defaultTheme])

  useLayoutEffect(() => applyTheme(current), [current])

  const value = useMemo(() => {
    const switchTheme = (theme: ThemeName) => {
      setCurrent({ theme, isDark: theme === 'dark' })
      storeTheme(theme)
      toast.info(`已切换到${WORDS[theme]}主题`)
    }
    return { ...current, switchTheme }
  }, [current])
  return <ThemeContext value={value}>{children}</ThemeContext>
}
