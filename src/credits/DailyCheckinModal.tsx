/** The daily check-in over the page. */
export default function DailyCheckinModal() {
  return null
}
