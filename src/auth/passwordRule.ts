/** Why a new password is refused: too short, or without both an ASCII letter and an ASCII digit. */
export function passwordFault(password: string): 'short' | 'mix' | null {
  if (password.length < 8) return 'short'
  return /[a-zA-Z]/.test(password) && /[0-9]/.test(password) ? null : 'mix'
}
