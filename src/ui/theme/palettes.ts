/**
 * Holds the values of the three themes and turns a palette into the CSS variables that go on the
 * root element. The light palette is the base: its shape is the type of all three, and the other
 * two spread it and replace only what differs.
 */
export type ThemeName = 'light' | 'dark' | 'custom'

/**
 * `noto` is put in as it is, so it brings its own comma and space; an empty one leaves no gap.
 */
const fontFamily = (noto: string) =>
  `outfit, -apple-system, BlinkMacSystemFont, 'Segoe UI', Roboto, 'Helvetica Neue', Arial, ${noto}sans-serif`

/**
 * A field added here reaches all three palettes and, unless `themeVariables` takes it out, becomes
 * a variable by itself.
 */
const light = {
  primaryColor: '#7C3AED',
  successColor: '#10B981',
  warningColor: '#F59E0B',
  errorColor: '#EF4444',
  infoColor: '#3B82F6',
  backgroundColor: '#F9FAFB',
  backgroundGradient: 'linear-gradient(135deg, #F9FAFB 0%, #EDF2F7 100%)',
  componentBackground: '#FFFFFF',
  popoverBackground: '#FFFFFF',
  textColor: '#111827',
  textColorSecondary: '#4B5563',
  textColorDisabled: '#9CA3AF',
  borderColor: '#E5E7EB',
  borderColorSplit: '#F3F4F6',
  borderRadius: 20,
  paddingSM: 12,
  paddingMD: 16,
  paddingLG: 24,
  fontFamily: fontFamily("'Noto Sans', "),
  fontSize: 16,
  fontSizeSM: 14,
  fontSizeLG: 18,
}

export type ThemePalette = typeof light

/**
 * What a palette does not name is the light value: the dark one keeps the radius of 20, for
 * example.
 */
export const palettes: Record<ThemeName, ThemePalette> = {
  light,
  dark: {
    ...light,
    primaryColor: '#ec4899',
    backgroundColor: '#0C0B14',
    backgroundGradient: 'radial-gradient(circle at 50% 40%, #3e1b7a 0%, #1a0b2e 50%, #0C0B14 100%)',
    componentBackground: '#120c1d',
    popoverBackground: '#1a1425',
    textColor: 'rgba(255, 255, 255, 0.95)',
    textColorSecondary: 'rgba(255, 255, 255, 0.65)',
    textColorDisabled: 'rgba(255, 255, 255, 0.35)',
    borderColor: 'rgba(255, 255, 255, 0.1)',
    borderColorSplit: 'rgba(255, 255, 255, 0.05)',
  },
  custom: { ...light, primaryColor: '#722ed1', borderRadius: 8, fontFamily: fontFamily('') },
}

/** `primaryColor` is "--app-primary-color" in every stylesheet; lengths are in px. */
export function themeVariables(palette: ThemePalette): Record<string, string> {
  const { backgroundGradient, paddingSM, paddingMD, paddingLG, ...shared } = palette
  // A run of capitals becomes one part of the name: `textColorSecondary` gives
  // "--app-text-color-secondary" and `fontSizeSM` gives "--app-font-size-sm". Numbers get their
  // unit here, so 20 is written as "20px".
  const variables = Object.entries(shared).map(([field, value]) => [
    `--app-${field.replace(/[A-Z]+/g, (letters) => `-${letters.toLowerCase()}`)}`,
    typeof value === 'number' ? `${value}px` : value,
  ])
  // The background and text colours are given twice, under their "--app-" names and under these
  // plain ones.
  return {
    ...(Object.fromEntries(variables) as Record<string, string>),
    '--background': palette.backgroundColor,
    '--background-gradient': backgroundGradient,
    '--foreground': palette.textColor,
  }
}
