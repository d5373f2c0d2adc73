/*
 * Drives the whole publish page against mocked routes, from the address to the body that is sent.
 * `open` starts a visit with the default answers, and a test replaces the routes it wants to fail
 * or change. Many tests make several visits in a row, because what they check is what survives
 * between them: a draft, a post whose answer was lost, or a text that is still being checked. The
 * `post` mock is shared by all tests and counts what really went out, so it is reset before each.
 */
import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useLocation } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { useMarkChanges, type MarkChange } from '#/data/engagement/markChanges'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import PublishPage from './PublishPage'

/**
 * Typed with a body, so that the tests can read what was sent from its calls.
 */
const post = vi.fn((_: { body: unknown }): unknown => null)
const broken = () => json(refusal(503, ''), 503)
const service = {
  'GET /tags/hot': [{ id: 'cats', name: 'cats' }],
  'GET /competitions': [{ id: 'cards', title: 'Postcards' }],
  'GET /posts/permission': { canPost: true, agreementAccepted: true },
  'POST /content-audit/text': { status: 'approved' },
  'POST /posts': post,
}

/** The page, and others that have nothing on them. */
const Site = () => (
  <NavigationTransitionProvider locale="en">
    {useLocation().pathname === '/en/publish' && <PublishPage />}
  </NavigationTransitionProvider>
)
const picture = (number: number) => `/en/publish?generationId=g&type=image&url=/${number}.png`
/**
 * Routes given here win over those of `service`, as they are spread last. The result can go to
 * another address within the same visit, or unmount everything as a closed tab would.
 */
const open = (address: string, routes: Record<string, unknown> = {}) => {
  answer({ ...service, ...routes })
  const { router, unmount } = renderAt(address, <Site />)
  return { go: (to: string) => act(() => router.navigate(to)), unmount }
}
const caption = () => screen.findByRole<HTMLTextAreaElement>('textbox', { name: /^Share your/ })
/**
 * The button can be there before the form may be sent, so finding it is not enough: its
 * `aria-disabled` has to turn false before the click.
 */
const publish = async () => {
  const button = await screen.findByRole('button', { name: 'Publish Work' })
  await waitFor(() => expect(button.getAttribute('aria-disabled')).toBe('false'))
  await userEvent.click(button)
}

beforeEach(() => {
  post.mockReset()
  // The id is part of the key `publish_draft_v1_9`, under which tests below store drafts.
  useUserStore.getState().setAuth({ id: 9 }, 'token')
})
// Here and not at the end of the test that fakes them, so that a failure there doesn't leave later
// tests with a stopped clock.
afterEach(() => void vi.useRealTimers())

test('the picture that was chosen goes out, also with the words begun for another', async () => {
  const { go } = open(picture(1))
  await userEvent.type(await caption(), 'Soft light')
  // `Site` draws the page on `/en/publish` only, so this unmounts it while the router stays.
  await go('/en/creation')
  await go(picture(2))
  await waitFor(async () => expect((await caption()).value).toBe('Soft light'))
  await publish()
  await waitFor(() => expect(post).toHaveBeenCalledOnce())
  // `toMatchObject` also compares the length of arrays: the first picture must not go along with
  // the second.
  expect(post.mock.calls[0]![0].body).toMatchObject({
    content: 'Soft light',
    mediaMetadata: [{ fileURL: '/2.png' }],
  })
})

test('tags and competition of a draft outlive a day on which their lists do not come', async () => {
  const draft = { caption: 'Mine', selectedTagIDs: ['cats'], selectedCompetition: 'cards' }
  localStorage.setItem('publish_draft_v1_9', JSON.stringify(draft))
  // Both lists answer 503 on this visit, so neither `cats` nor `cards` can be matched with
  // anything known.
  const { unmount } = open('/en/publish', { 'GET /tags/hot': broken, 'GET /competitions': broken })
  await userEvent.click(await screen.findByRole('button', { name: 'Load Draft' }))
  // Changes the form while the lists are missing, so the draft is written again in that state. The
  // visibility is switched there and back and ends as it began.
  await userEvent.type(await caption(), ' own')
  await userEvent.click(screen.getByRole('button', { name: 'Only me' }))
  await userEvent.click(screen.getByRole('button', { name: 'Public' }))
  unmount()

  // The second visit has working lists. The new words prove that the draft was rewritten, and the
  // tag and competition must have come through that.
  open('/en/publish')
  await userEvent.click(await screen.findByRole('button', { name: 'Load Draft' }))
  expect((await caption()).value).toBe('Mine own')
  const tag = await screen.findByRole('button', { name: '#cats' })
  expect(tag.getAttribute('aria-pressed')).toBe('true')
  expect(screen.getByRole('combobox')).toHaveProperty('value', 'cards')
})

test('a draft keeps a tag that is no longer hot, and the post has it', async () => {
  const { unmount } = open(picture(3))
  await userEvent.click(await screen.findByRole('button', { name: '#cats' }))
  unmount()

  // The hot list has only `dogs` now, so a pressed `#cats` can come from nothing but the draft.
  open(picture(3), { 'GET /tags/hot': [{ id: 'dogs', name: 'dogs' }] })
  await screen.findByRole('button', { name: '#dogs', pressed: false })
  await screen.findByRole('button', { name: '#cats', pressed: true })
  await publish()
  await waitFor(() => expect(post).toHaveBeenCalledOnce())
  expect(post.mock.calls[0]![0].body).toMatchObject({ tagIDs: ['cats'] })
})

const refused = () => json(refusal(1007, 'No'), 400)

// Each row gives the failures that come before the good answer, and the tags the post must have.
// After one loss the competition is still entered; after four, or one refusal, the post goes out
// without it.
test.each([
  ['is lost once', [broken], ['cards']],
  ['stays lost', [broken, broken, broken, broken], []],
  ['is refused', [refused], []],
])('an entry waits for its competition: one that %s', async (_, answers, tagIDs) => {
  // The fake clock also moves along with real time, without which the waiting queries would hang.
  // Input goes through `fireEvent`, which needs no timers of its own.
  vi.useFakeTimers({ shouldAdvanceTime: true })
  // Each route gets its own copy of the answers, so both lists fail equally often and then give
  // their data.
  const failing = (data: unknown) => {
    const left = [...answers]
    return () => left.shift()?.() ?? data
  }
  open(`${picture(8)}&from=competition`, {
    'GET /tags/hot': failing(service['GET /tags/hot']),
    'GET /competitions': failing(service['GET /competitions']),
  })
  fireEvent.change(await caption(), { target: { value: 'My card' } })
  if (answers[0] === broken) {
    fireEvent.click(await screen.findByRole('button', { name: 'Competition: Loading...' }))
    // The button's own label is one match; a second one shows that the click was answered with the
    // same text.
    expect(screen.getAllByText('Competition: Loading...').length).toBeGreaterThan(1)
  }
  // Repeated losses need more time, until the page gives up on the lists; the other rows are
  // settled within a second.
  await act(() => vi.advanceTimersByTimeAsync(answers.length > 1 ? 7000 : 1000))
  const button = await screen.findByRole('button', { name: 'Publish Work' })
  await waitFor(() => expect(button.getAttribute('aria-disabled')).toBe('false'))
  expect(screen.queryByRole('button', { name: '#cats' }) !== null).toBe(tagIDs.length > 0)
  fireEvent.click(button)
  await waitFor(() => expect(post).toHaveBeenCalledOnce())
  expect(post.mock.calls[0]![0].body).toMatchObject({ content: 'My card', tagIDs })
})

test('what has been edited is told to all lists', async () => {
  const heard: MarkChange[] = []
  // Listens from outside the page, as a list elsewhere would.
  renderHook(() => useMarkChanges((change) => heard.push(change)))
  const mediaFiles = [{ id: 1, fileURL: '/1.png', mimeType: 'image/png' }]
  open('/en/publish?postId=5', {
    'GET /posts/5': { id: 5, content: 'Old', visibility: 'public', mediaFiles },
    'PUT /posts/5': { id: 5 },
  })
  // The form is filled from the loaded post. Typing before that would race with it.
  await waitFor(async () => expect((await caption()).value).toBe('Old'))
  fireEvent.change(await caption(), { target: { value: 'New ' } })
  await userEvent.click(screen.getByRole('button', { name: 'Only me' }))
  await userEvent.click(screen.getByRole('button', { name: 'Save' }))
  // The trailing space of the input is gone, and the id is text although the server gave a number.
  // The comparison below allows exactly one such change.
  const edit = { kind: 'edit', id: '5', content: 'New', isPublic: false }
  await waitFor(() => expect(heard).toEqual([edit]))
})

test('a post whose answer is lost does not go out twice', async () => {
  const out: object[] = []
  // The post is stored before the answer fails: the server has it, but the page can't know.
  post.mockImplementation(() => {
    out.push({ id: 1, content: '', createdAt: '2026-01-01T00:00:01Z' })
    return broken()
  })
  // The call is recorded before this runs, so the first look sees a length of 1 and fails as well.
  // Only the second publish can find the post, and must then report success without sending.
  const asked = vi.fn(() => (asked.mock.calls.length > 1 ? out : broken()))
  open(picture(1), { 'GET /users/me/posts': asked })
  await publish()
  await screen.findByText(/Publish failed/)
  await publish()
  await screen.findByText('Published successfully')
  expect(out).toHaveLength(1)
})

// Each row differs from what is sent in one point: the generation is `h` and not `g`, there are
// two pictures and not one, or it is private and not public. With an empty caption, nothing but
// these points can tell the posts apart.
test.each([
  ['another work', { generationID: 'h' }],
  ['several pictures', { mediaFiles: [{ fileURL: '/1.png' }, { fileURL: '/2.png' }] }],
  ['the same for nobody else', { visibility: 'Private' }],
])('a post without words that shows %s is not taken for the lost one', async (_, shown) => {
  const other = { id: 1, content: '', createdAt: '2026-01-01T00:00:01Z', ...shown }
  // Only the first sending fails, so the second call counted below is the repeated one that went
  // through.
  post.mockImplementationOnce(broken)
  open(picture(4), { 'GET /users/me/posts': [other] })
  await publish()
  await screen.findByText(/Publish failed/)
  await publish()
  await screen.findByText('Published successfully')
  expect(post).toHaveBeenCalledTimes(2)
})

/** Who has not paid yet may post once a day. */
const permissionAfter = (posts: number) => ({
  canPost: posts < 1,
  agreementAccepted: true,
  dailyPostLimit: 1,
  dailyPostCount: posts,
})

test('the one post of the day that is out already asks for no payment when it is sent again', async () => {
  const out: object[] = []
  post.mockImplementation(() => {
    out.push({ id: 1, content: '', createdAt: '2026-01-01T00:00:01Z' })
    return broken()
  })
  // The first look fails, so the post stays unknown until the second attempt.
  const looks = vi.fn(() => (looks.mock.calls.length > 1 ? out : broken()))
  // Computed at each request: once the post is out, 1 of 1 is used and `canPost` is false. The
  // second attempt must find the lost post instead of stopping at that limit.
  open(picture(5), {
    'GET /users/me/posts': looks,
    'GET /posts/permission': () => permissionAfter(out.length),
  })
  await publish()
  await screen.findByText(/Publish failed/)
  await publish()
  await screen.findByText('Published successfully')
  expect(screen.queryByText('Upgrade Posting Access')).toBeNull()
  expect(post).toHaveBeenCalledOnce()
})

test('a limit that is reached while somebody writes is told by the gate alone', async () => {
  let posts = 0
  // The count rises with each question: the first answer lets the person write, the next one
  // already says 1 of 1.
  open(picture(6), { 'GET /posts/permission': () => permissionAfter(posts++) })
  await publish()
  await screen.findByText('Upgrade Posting Access')
  // Lets pending updates finish, so that a failure message that comes late would be caught by the
  // next line.
  await act(async () => {})
  expect(screen.queryByText(/Publish failed/)).toBeNull()
  expect(post).not.toHaveBeenCalled()
})

test('a post that another tab has sent already goes out again only after it was deleted', async () => {
  let out: object[] = []
  post.mockImplementation(() => {
    out = [{ id: 1, content: '', createdAt: '2026-01-01T00:00:01Z' }]
    return out[0]
  })
  const sendAgain = async () => {
    const { unmount } = open(picture(3), { 'GET /users/me/posts': () => out })
    await publish()
    // The text box goes away when the page is left, which happens whether the post was sent or
    // found.
    await waitFor(() => expect(screen.queryByRole('textbox')).toBeNull())
    unmount()
    // The total over all visits, as `post` is not reset between them: 1, again 1, and 2 after the
    // list was emptied.
    return post.mock.calls.length
  }
  expect([await sendAgain(), await sendAgain()]).toEqual([1, 1])
  out = []
  expect(await sendAgain()).toBe(2)
})

const words = 'Seen from the pier'
/** Publishes a text whose check takes long, and leaves the page meanwhile. */
async function leaveWhileChecked() {
  // Does nothing until the check is requested and its promise puts the real resolver here.
  let decide = (_: unknown) => {}
  const checking = vi.fn(() => new Promise((resolve) => (decide = resolve)))
  const { go } = open('/en/publish', { 'POST /content-audit/text': checking })
  await go('/en/creation')
  const media = [{ fileURL: '/1.png', fileName: '1', mimeType: 'image/png', mediaType: 'image' }]
  const draft = { caption: words, uploadedMediaList: media }
  // Stored while the page is away, so that the next visit finds it on entering.
  localStorage.setItem('publish_draft_v1_9', JSON.stringify(draft))
  await go('/en/publish')
  await userEvent.click(await screen.findByRole('button', { name: 'Load Draft' }))
  await publish()
  // The check has to be under way before the page is left; otherwise there would be nothing to
  // decide later.
  await waitFor(() => expect(checking).toHaveBeenCalled())
  await go('/en/creation')
  return {
    go,
    // Wrapped in a function, so that `decide` is read when called and not when returned.
    decide: (status: string) => act(async () => decide({ status, message: 'Too loud' })),
  }
}
const isOffered = async () => {
  // A missing button proves nothing while the page is still loading, so the text box must be
  // usable first.
  await waitFor(async () => expect((await caption()).disabled).toBe(false))
  return screen.queryByRole('button', { name: 'Load Draft' }) !== null
}

test('a post that is still being checked is not offered again, and is out once', async () => {
  const { go, decide } = await leaveWhileChecked()
  await go('/en/publish')
  expect(await isOffered()).toBe(false)
  await decide('approved')
  await waitFor(() => expect(post).toHaveBeenCalledOnce())
  await go('/en/creation')
  await go('/en/publish')
  // The draft must stay away after the approval too, not only during the check.
  expect(await isOffered()).toBe(false)
})

test('a text that is refused after the page was left is told, and waits beside a newer one', async () => {
  const { go, decide } = await leaveWhileChecked()
  await go('/en/publish')
  await userEvent.type(await caption(), 'Newer')
  await decide('rejected')
  // The refusal reaches the person on a later visit, in the check's own words.
  await screen.findByText('Too loud')
  expect(post).not.toHaveBeenCalled()

  await go('/en/creation')
  await go('/en/publish')
  await userEvent.click(await screen.findByRole('button', { name: 'Load Draft' }))
  // With both texts waiting, the newer one is offered first.
  expect((await caption()).value).toBe('Newer')
  await go('/en/creation')
  // Removes the newer draft only. The refused text is offered next, so it must have been kept
  // apart from this key.
  localStorage.removeItem('publish_draft_v1_9')
  await go('/en/publish')
  await userEvent.click(await screen.findByRole('button', { name: 'Load Draft' }))
  expect((await caption()).value).toBe(words)
})

test('a page that is closed while its post is checked gives the draft back', async () => {
  const { go } = await leaveWhileChecked()
  // Sent while the page is not mounted and the check is undecided, so whatever gives the draft
  // back has to listen beyond the page's own life.
  window.dispatchEvent(new Event('pagehide'))
  await go('/en/publish')
  await screen.findByRole('button', { name: 'Load Draft' })
})
