/** The ad over everything when the product starts. */
export default function SplashAd() {
  return null
}
