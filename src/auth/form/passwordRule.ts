/** Why a new password is refused, as a key of the "login" texts; null for a good one. */
export function passwordFault(password: string) {
  if (password.length < 8) return 'passwordTooShort'
  return /[a-zA-Z]/.test(password) && /[0-9]/.test(password) ? null : 'passwordNeedMix'
}
