interface BrandedNavigator extends Navigator {
  userAgentData?: { brands?: { brand?: string }[] }
}

const USER_AGENTS = /MiuiBrowser|MiBrowser|HonorBrowser|HuaweiBrowser|HBPC\//i
const BRANDS = /(miui|xiaomi|\bmi|honor|huawei)\s*browser/i

/**
 * Whether this is a phone maker's own browser, in which not everything works. `?forceOemBrowser=1`
 * makes any browser one, for trying out what such visitors see.
 */
export function isOemBrowser(): boolean {
  if (new URLSearchParams(window.location.search).get('forceOemBrowser') === '1') return true
  const { userAgent, userAgentData } = navigator as BrandedNavigator
  return (
    USER_AGENTS.test(userAgent) ||
    Boolean(userAgentData?.brands?.some(({ brand }) => BRANDS.test(brand ?? '')))
  )
}
