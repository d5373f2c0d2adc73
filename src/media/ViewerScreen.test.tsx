import { act, fireEvent, render } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { KvModal } from '#/ui/layers/KvModal'
import { ViewerScreen } from './ViewerScreen'

test('what a viewer has opened still closes first after a tablet is turned', () => {
  const [leave, close] = [vi.fn(), vi.fn()]
  const viewer = (visible: boolean) => (
    <ViewerScreen label="Picture" onClose={leave}>
      <KvModal visible={visible} closesOnEscape onClose={close} />
    </ViewerScreen>
  )
  useUIStore.setState({ isDesktop: false })
  const { rerender } = render(viewer(false))
  rerender(viewer(true))
  act(() => useUIStore.setState({ isDesktop: true }))
  fireEvent.keyDown(document.body, { key: 'Escape' })
  expect([close, leave].map(({ mock }) => mock.calls.length)).toEqual([1, 0])
})
