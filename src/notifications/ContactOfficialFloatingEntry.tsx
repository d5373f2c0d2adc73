/** The round button that leads to the people behind the product. */
export function ContactOfficialFloatingEntry() {
  return null
}
