import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { applyActivityStatus, useActivityFlags } from './activityFlags'

test('flags outlive a reload and tell their readers once', () => {
  let drawings = 0
  const { result, rerender } = renderHook(() => {
    drawings++
    return useActivityFlags()
  })
  expect(result.current).toMatchObject({ signInEnabled: false, isKnown: false })

  for (let i = 0; i < 2; i++) {
    act(() => applyActivityStatus({ signInEnabled: true, invitationEnabled: false }))
  }
  expect(result.current).toEqual({ signInEnabled: true, invitationEnabled: false, isKnown: true })
  expect(drawings).toBe(2)
  expect(localStorage.getItem('mivoai_activity_sign_in')).toBe('true')

  // Another tab wrote; only the exact word counts.
  localStorage.setItem('mivoai_activity_sign_in', 'TRUE')
  localStorage.setItem('mivoai_activity_invitation', 'true')
  rerender()
  expect(result.current).toMatchObject({ signInEnabled: false, invitationEnabled: true })
})
