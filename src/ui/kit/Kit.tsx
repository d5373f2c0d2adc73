import {
  legacyLogicalPropertiesTransformer,
  StyleProvider,
  type Transformer,
} from '@ant-design/cssinjs'
import { ConfigProvider, theme as algorithms, type ThemeConfig } from 'antd'
import { useMemo, type ComponentType, type ReactNode } from 'react'
import { KvEmpty } from '../states/KvEmpty'
import { palettes } from './palettes'
import { useCurrentTheme, type Theme } from './theme'

function kitTheme({ theme, isDark }: Theme): ThemeConfig {
  const palette = palettes[theme]
  const { borderRadius } = palette
  return {
    algorithm: isDark ? algorithms.darkAlgorithm : algorithms.defaultAlgorithm,
    cssVar: { key: 'app' },
    // Rules without ":where": web views before Chrome 88 drop those that have it.
    hashed: false,
    token: {
      colorPrimary: palette.primaryColor,
      colorSuccess: palette.successColor,
      colorWarning: palette.warningColor,
      colorError: palette.errorColor,
      colorInfo: palette.infoColor,
      colorBgBase: palette.backgroundColor,
      colorBgContainer: palette.componentBackground,
      colorBgElevated: palette.popoverBackground,
      colorText: palette.textColor,
      colorTextSecondary: palette.textColorSecondary,
      colorTextDisabled: palette.textColorDisabled,
      colorBorder: palette.borderColor,
      colorBorderSecondary: palette.borderColorSplit,
      borderRadius,
      paddingSM: palette.paddingSM,
      padding: palette.paddingMD,
      paddingLG: palette.paddingLG,
      fontFamily: palette.fontFamily,
      fontSize: palette.fontSize,
      fontSizeSM: palette.fontSizeSM,
      fontSizeLG: palette.fontSizeLG,
      zIndexPopupBase: 10000,
    },
    components: {
      Button: { borderRadius },
      Input: { borderRadius },
      // As tall as the entries of our own menus.
      Select: { borderRadius, optionHeight: 44, optionPadding: '11px 12px', optionFontSize: 14 },
      Card: { borderRadiusLG: borderRadius },
      Message: { zIndexPopup: 21000 },
    },
  }
}

/** The kit would restyle every link of the page, and take its focus ring, once it is loaded. */
const withoutLinkRules: Transformer = {
  visit: ({ a: _, ...rules }) => rules,
}
const transformers = [legacyLogicalPropertiesTransformer, withoutLinkRules]

const nothing = () => <KvEmpty />

/** The control kit's theme, brought by the controls themselves: the first screen does without. */
export function Kit({ children }: { children: ReactNode }) {
  const { theme, isDark } = useCurrentTheme()
  const config = useMemo(() => kitTheme({ theme, isDark }), [theme, isDark])
  return (
    <StyleProvider hashPriority="high" transformers={transformers}>
      <ConfigProvider theme={config} renderEmpty={nothing}>
        {children}
      </ConfigProvider>
    </StyleProvider>
  )
}

/** `export const Select = inKit(AntSelect)`: one file per control, so that each loads by itself. */
export function inKit<P extends object>(Control: ComponentType<P>): ComponentType<P> {
  return function InKit(props: P) {
    return (
      <Kit>
        <Control {...props} />
      </Kit>
    )
  }
}
