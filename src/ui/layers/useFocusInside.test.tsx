/*
 * Mounts dialogs, a sheet and menus, moves the document's real focus, and checks where it lands
 * when an opener, a button or a list item goes away. The cases share the module's list of open
 * layers and its note of the last focus, which a `focusin` event updates. A closing layer moves
 * the focus in its effect's cleanup, while a later removal is noticed by a mutation observer,
 * which reports after the render; those checks have to wait.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { DropdownMenu } from './DropdownMenu'
import { KvModal } from './KvModal'
import { useLayer } from './useLayer'

interface PageProps {
  open?: boolean
  /** Whether the button that opens the dialog, or the one in it, is still there. */
  hasOpener?: boolean
  hasButton?: boolean
}

const page = ({ open = false, hasOpener = true, hasButton = true }: PageProps) => (
  <>
    <main>{hasOpener && <button>Open</button>}</main>
    <KvModal visible={open}>
      <div role="dialog" aria-label="Dialog">
        {hasButton && <button>More</button>}
      </div>
    </KvModal>
  </>
)
const focused = () => document.activeElement
const main = () => screen.getByRole('main')
/**
 * `getByRole` throws unless exactly one element matches, so this suits only pages with a single
 * open dialog.
 */
const isInDialog = () => screen.getByRole('presentation').contains(focused())

function openDialog() {
  const { rerender } = render(page({}))
  // Has to come before the dialog opens: what was focused last is noted then as the place to
  // return to.
  screen.getByText('Open').focus()
  rerender(page({ open: true }))
  expect(isInDialog()).toBe(true)
  return (props: PageProps) => rerender(page(props))
}

test('whoever loses the button that opened a dialog goes on at the content', () => {
  const update = openDialog()
  // The focus is in the dialog, so nothing moves yet. On closing, the noted button is detached and
  // was in no list or layer, which leaves `main`.
  update({ open: true, hasOpener: false })
  update({ hasOpener: false })
  expect(focused()).toBe(main())
})

test('also when it goes after the dialog has closed', async () => {
  const update = openDialog()
  update({})
  expect(focused()).toBe(screen.getByText('Open'))
  // Closing started the observer after it gave the focus back, because a focus event with no layer
  // open stops it. In the other order this removal would go unnoticed.
  update({ hasOpener: false })
  await waitFor(() => expect(focused()).toBe(main()))
})

test('a button that goes leaves the keyboard in its dialog', async () => {
  const update = openDialog()
  screen.getByText('More').focus()
  update({ open: true, hasButton: false })
  await waitFor(() => expect(isInDialog()).toBe(true))
})

function Answered() {
  const [open, setOpen] = useState(false)
  const ask = () => {
    setOpen(true)
    // Closes outside of `act`, so the button may be gone from the page before the effect that
    // returns the focus has run.
    setTimeout(() => setOpen(false), 20)
  }
  return (
    <main>
      <button onClick={ask}>Open</button>
      <KvModal visible={open}>{open && <button autoFocus>More</button>}</KvModal>
    </main>
  )
}

test('a dialog that an answer closes gives the keyboard back, also when its content goes at once', async () => {
  render(<Answered />)
  const opener = screen.getByText('Open')
  opener.focus()
  fireEvent.click(opener)
  expect(isInDialog()).toBe(true)
  await waitFor(() => expect(focused()).toBe(opener))
})

function SheetOverClip({ hasComment, asks }: { hasComment: boolean; asks: boolean }) {
  // A free layer is never the one that must have the keyboard, so only the layer noted with the
  // last focus leads back here. Without that note the focus would land on the empty `main`.
  const { ref, tabIndex } = useLayer<HTMLElement>(true, null, { isFree: true })
  return (
    <>
      <main />
      <section ref={ref} tabIndex={tabIndex} aria-label="Comments">
        {hasComment && <button>Delete</button>}
      </section>
      <KvModal visible={asks}>
        <button>Yes</button>
      </KvModal>
    </>
  )
}

test.each([
  ['before', { hasComment: false, asks: true }],
  ['after', { hasComment: true, asks: false }],
])(
  'a comment that goes %s its question has closed leaves the keyboard in its sheet',
  async (_, first) => {
    const { rerender } = render(<SheetOverClip hasComment asks={false} />)
    screen.getByText('Delete').focus()
    rerender(<SheetOverClip hasComment asks />)
    rerender(<SheetOverClip {...first} />)
    rerender(<SheetOverClip hasComment={false} asks={false} />)
    await waitFor(() => expect(focused()).toBe(screen.getByLabelText('Comments')))
  },
)

function TwoDialogs({ first, second }: { first: true | 'always'; second: boolean }) {
  const [late, showLate] = useState(false)
  const [signIn, showSignIn] = useState(true)
  return (
    <>
      <KvModal visible={signIn} isOverAll={first} closesOnEscape onClose={() => showSignIn(false)}>
        <input aria-label="Account" onChange={() => showLate(true)} />
      </KvModal>
      <KvModal visible={late} isOverAll={second} closesOnEscape onClose={() => showLate(false)}>
        {late && <button autoFocus>Late</button>}
      </KvModal>
    </>
  )
}

test.each([
  ['the sign-in form', { first: true, second: false }],
  ['the splash, be it the sign-in form,', { first: 'always', second: true }],
] as const)('what opens beneath %s neither takes its keyboard nor closes first', (_, over) => {
  render(<TwoDialogs {...over} />)
  const field = screen.getByLabelText('Account')
  act(() => field.focus())
  fireEvent.change(field, { target: { value: 'd' } })
  // The late button's `autoFocus` may take the focus for a moment; a layer that has to wait gives
  // it back.
  expect(focused()).toBe(field)
  fireEvent.keyDown(field, { key: 'Escape' })
  expect(field.closest('[inert]')).not.toBeNull()
  // Either the button itself or a frame around it may have the focus, as `contains` also holds for
  // the node itself.
  expect(focused()?.contains(screen.getByText('Late'))).toBe(true)
})

function Notes() {
  const [notes, setNotes] = useState(['One', 'Two'])
  return (
    <ul>
      {notes.map((note) => {
        const onSelect = () => setNotes(notes.filter((other) => other !== note))
        return (
          <li key={note}>
            <DropdownMenu label={note} entries={[{ key: 'delete', label: 'Delete', onSelect }]}>
              …
            </DropdownMenu>
          </li>
        )
      })}
    </ul>
  )
}

test('whoever deletes something by its menu goes on at the next one', async () => {
  render(<Notes />)
  fireEvent.click(screen.getByLabelText('One'))
  fireEvent.click(screen.getByText('Delete'))
  // The place noted for One holds its item, then Two's, then null. One's item is detached, so the
  // first stop in Two's is taken.
  await waitFor(() => expect(focused()).toBe(screen.getByLabelText('Two')))
})
