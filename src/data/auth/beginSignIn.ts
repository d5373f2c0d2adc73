let newest = 0

/**
 * `const isNewest = beginSignIn()` before the first request, `if (!isNewest()) return` after each: of two
 * sign-ins under way the later one counts, whichever is answered last.
 */
export function beginSignIn() {
  const own = (newest += 1)
  return () => own === newest
}
