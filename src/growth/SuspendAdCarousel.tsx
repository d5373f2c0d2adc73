/** The small square ads above the tab bar. */
export default function SuspendAdCarousel() {
  return null
}
