import { useRef, useState } from 'react'
import { useTexts } from '#/core/language/texts'
import { authApi } from '#/data/auth/authApi'

interface Availability {
  /** The trimmed name that was asked about. */
  username: string
  status: 'idle' | 'checking' | 'available' | 'unavailable'
  message?: string
}

const unasked: Availability = { username: '', status: 'idle' }

/** Whether a username can still be had: asked on leaving its field and again before registering. */
export function useUsernameAvailability(locale: string) {
  const t = useTexts('components.common', locale)
  const [state, setState] = useState(unasked)
  const inField = useRef('')

  /** Follows the field; blanks around a name that was asked about change nothing. */
  const edit = (typed: string) => {
    inField.current = typed.trim()
    setState((known) => (known.username === inField.current ? known : unasked))
  }

  /** Every caller gets its own answer; the line under the field shows only that about the name in it. */
  const check = async (typed: string): Promise<Availability> => {
    const username = typed.trim()
    inField.current = username
    if (username.length < 3) return { username, status: 'idle' }
    if (state.username === username && state.status === 'available') return state
    // What is said of this name already stays until there is news: the form would move with it.
    setState((known) => ({ ...known, username, status: 'checking' }))
    const { success, data, error } = await authApi.checkUsernameAvailable(username)
    const free = success && (data?.available ?? data?.isAvailable) === true
    const result: Availability = free
      ? { username, status: 'available' }
      : {
          username,
          status: 'unavailable',
          message: (success ? data?.message : error?.message) || t('usernameUnavailable'),
        }
    if (inField.current === username) setState(result)
    return result
  }

  return { ...state, edit, check }
}
