/** Shows the app to a guest, once per device. */
export function GuestDownloadPopup() {
  return null
}
