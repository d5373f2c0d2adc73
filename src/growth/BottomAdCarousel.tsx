/** The banner ads at the bottom of the main screens. */
export default function BottomAdCarousel() {
  return null
}
