/** An ad over the page. */
export default function PopupAdModal() {
  return null
}
