/*
 * Keeps the root element of the page in step with the theme store. A switch or a change of the
 * system only writes to the store; the provider renders from it, sets the marks and variables
 * before the browser paints, and hands the theme down through the context. With a forced theme the
 * system is not listened to.
 */
import {
  createContext,
  useContext,
  useEffect,
  useLayoutEffect,
  useMemo,
  type ReactNode,
} from 'react'
import { isNativeShell } from '#/core/native/shell'
import { toast } from '../feedback'
import { palettes, themeVariables, type ThemeName } from './palettes'
import {
  forcedTheme,
  storedTheme,
  storeTheme,
  useCurrentTheme,
  type Theme,
} from './useCurrentTheme'

interface ThemeSwitch extends Theme {
  switchTheme: (theme: ThemeName) => void
}

/**
 * Null stands for a missing provider, which `useTheme` turns into an error.
 */
const ThemeContext = createContext<ThemeSwitch | null>(null)

export function useTheme(): ThemeSwitch {
  const theme = useContext(ThemeContext)
  if (!theme) throw new Error('useTheme needs a ThemeProvider above it')
  return theme
}

const WORDS: Record<ThemeName, string> = { light: '亮色', dark: '暗色', custom: '自定义' }

/**
 * Outside the component, so it stays the same function for all who use it. A "custom" picked here
 * is a light one, as only "dark" sets `isDark`.
 */
function switchTheme(theme: ThemeName) {
  useCurrentTheme.setState({ theme, isDark: theme === 'dark' })
  storeTheme(theme)
  toast.info(`已切换到${WORDS[theme]}主题`)
}

/**
 * "custom" keeps its name and takes only the darkness from the system. It is not stored, since a
 * stored theme makes the listener below ignore the system.
 */
function followSystem(defaultTheme: ThemeName, isDark: boolean) {
  if (defaultTheme === 'custom') {
    useCurrentTheme.setState({ theme: 'custom', isDark })
    return
  }
  const theme = isDark ? 'dark' : 'light'
  useCurrentTheme.setState({ theme, isDark })
  storeTheme(theme)
}

/** The marks and variables that every stylesheet reads; the dark ones stand in tokens.css too. */
function applyTheme({ theme, isDark }: Theme) {
  const { style, classList, dataset } = document.documentElement
  // All palettes have the same fields, so each value of the last theme is overwritten and none has
  // to be removed.
  for (const [name, value] of Object.entries(themeVariables(palettes[theme]))) {
    style.setProperty(name, value)
  }
  style.colorScheme = isDark ? 'dark' : 'light'
  // Goes through all the names, to take away the mark of the theme before.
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
  const { theme, isDark } = useCurrentTheme()

  useEffect(() => {
    if (!isNativeShell()) return
    const { classList } = document.documentElement
    classList.add('is-native-app')
    return () => classList.remove('is-native-app')
  }, [])

  useEffect(() => {
    if (forcedTheme()) return
    const system = window.matchMedia('(prefers-color-scheme: dark)')
    followSystem(defaultTheme, system.matches)
    const changed = () => {
      if (!storedTheme()) followSystem(defaultTheme, system.matches)
    }
    system.addEventListener('change', changed)
    return () => system.removeEventListener('change', changed)
  }, [defaultTheme])

  // A layout effect, so that no frame is painted in the colours of the theme before.
  useLayoutEffect(() => applyTheme({ theme, isDark }), [theme, isDark])

  // Without the memo, each render of the provider would render everyone who reads the context.
  const value = useMemo(() => ({ theme, isDark, switchTheme }), [theme, isDark])
  return <ThemeContext value={value}>{children}</ThemeContext>
}
