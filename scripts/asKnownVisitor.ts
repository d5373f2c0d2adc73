/** For `page.addInitScript`: somebody who has seen the launch clip and the way to the app. */
export function asKnownVisitor() {
  localStorage.setItem('mivo:welcome-shown', '1')
  localStorage.setItem('mivoai_guest_first_visit_popup_shown', '1')
}
