/** The banner ads of the personal page. */
export default function PersonalBannerAds() {
  return null
}
