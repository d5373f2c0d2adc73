/** An ad after every few clips that people have moved on by. */
export default function VideoScrollInterstitialAd() {
  return null
}
