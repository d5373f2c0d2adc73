/*
 * Checks how people get from screen to screen, from the first visit and the main tabs to unknown
 * addresses, refused storage and code files that come late or fail. Most tests steer the browser
 * from outside: they hold, abort or count requests, then judge by the address and by what is
 * visible. Such handlers go in before the step whose requests they are to catch. Options given to
 * test.use hold for the describe block around them, so viewport and expected errors differ from
 * group to group.
 */
import type { Page } from '@playwright/test'
import { layoutShift } from './layoutShift'
import { expect, test } from './test'

const phone = { width: 390, height: 844 }
const desktop = { width: 1280, height: 800 }

test.describe('the first visit', () => {
  test.use({ firstVisit: true, locale: 'pt-BR', viewport: phone })

  test("plays the launch clip once and lands on the home of the visitor's language", async ({
    page,
  }) => {
    // It can be over by the time that a busy machine has loaded everything.
    await page.goto('/?utm_source=a%20b', { waitUntil: 'commit' })
    const welcome = page.getByRole('status', { name: 'Welcome' })
    await expect(welcome).toBeVisible()
    // The query has to arrive as it was written. Passing it through URLSearchParams would turn
    // "a%20b" into "a+b" and fail here.
    await expect(page).toHaveURL('/pt-br/creation?utm_source=a%20b')
    await expect(page).toHaveTitle('Criar · MIVO AI')
    await expect(welcome).toBeHidden()
    await page.reload()
    // The clip counts as absent only once the page is drawn; before that, "hidden" would be true
    // of anything.
    await expect(page.getByRole('navigation')).toBeVisible()
    await expect(welcome).toBeHidden()
  })
})

for (const [name, viewport, bar] of [
  ['phone', phone, 'Bottom navigation'],
  ['desktop', desktop, 'Discover'],
] as const) {
  test.describe(name, () => {
    test.use({ viewport })

    test('each main destination is one tap away and highlighted at once', async ({
      page,
      signIn,
    }) => {
      // Guests are asked to sign in on their own page, in front of the bar.
      await signIn()
      await page.goto('/en/creation')
      const tabs = page.getByRole('navigation', { name: bar })
      // The test starts on Create, so that tab comes last, where a tap on it has something to
      // change. It also makes Profile the entry that goBack must reach.
      for (const [tab, path] of [
        ['Works Wall', 'works-wall'],
        ['Explore', 'community'],
        ['Feed', 'short-video'],
        ['Profile', 'personal'],
        ['Create', 'creation'],
      ] as const) {
        await tabs.getByRole('link', { name: tab }).click()
        await expect(tabs.getByRole('link', { name: tab })).toHaveAttribute('aria-current', 'page')
        // The \b lets a query or a deeper path follow, but no longer word: "/en/creation?x"
        // passes, "/en/creations" does not.
        await expect(page).toHaveURL(new RegExp(`/en/${path}\\b`))
      }
      await page.goBack()
      await expect(page).toHaveURL(/\/en\/personal\b/)
    })
  })
}

test.describe('the desktop sidebar', () => {
  test.use({ viewport: desktop })

  test('stays while people move, and folded it is narrow from the first drawing on', async ({
    page,
  }) => {
    const listsRead: string[] = []
    page.on('request', (request) => {
      if (request.url().includes('/categories?')) listsRead.push(request.url())
    })
    await page.goto('/en/community')
    await expect(page.getByRole('heading', { name: 'Hot Templates' })).toBeVisible()
    const logo = page.getByRole('link', { name: 'AI Lunaro' })
    await logo.click()
    await expect(page).toHaveURL('/en/creation')
    // A second tap on the logo must add nothing to the history, or the single step back below
    // would end on the creation page again.
    await logo.click()
    await page.goBack()
    await expect(page).toHaveURL('/en/community')
    // Community, creation and community again have been shown by now, with one reading of the
    // categories. A sidebar built anew for each screen could ask again.
    expect(listsRead).toHaveLength(1)

    await page.getByRole('button', { name: 'Sidebar' }).click()
    await expect(page.getByRole('heading', { name: 'Hot Templates' })).toBeHidden()
    await page.goto('/en/creation')
    await expect(page.getByRole('complementary')).toHaveCSS('width', '88px')
    // goto loads the whole document, so the fold must outlive it and be known before the first
    // drawing. A sidebar that was drawn wide and then shrank would move the page and show up as a
    // shift.
    expect(await layoutShift(page)).toBe(0)
  })

  test('a page waits under a media viewer and is back as it was, without a request', async ({
    page,
  }) => {
    await page.goto('/en/creation')
    const card = page.getByRole('button', { name: 'Dance for me' })
    await card.scrollIntoViewIfNeeded()
    await page.waitForLoadState('networkidle')
    const place = await card.boundingBox()
    // The handle stands for this very DOM node, not for whatever matches the name later. If the
    // page were built anew, the old node would be detached and isVisible would give false at the
    // end.
    const element = await card.elementHandle()

    // pushState fires no popstate of its own, so the event is sent by hand to make the app read
    // the new address. A goto would load a new document and throw away the page that is meant to
    // wait.
    await page.evaluate(() => {
      history.pushState(null, '', '/en/media-viewer')
      dispatchEvent(new PopStateEvent('popstate'))
    })
    await expect(page).toHaveTitle('Media viewer · MIVO AI')
    await expect(card).toBeHidden()
    // The viewer's own requests have to die down before the counting starts, so that the list
    // holds what going back sets off.
    await page.waitForLoadState('networkidle')
    const requests: string[] = []
    page.on('request', (request) => requests.push(request.url()))
    await page.goBack()
    await expect(card).toBeInViewport()
    // boundingBox measures from the viewport, so equal boxes mean that the scroll position is back
    // as well as the layout.
    expect(await card.boundingBox()).toEqual(place)
    expect(await element!.isVisible()).toBe(true)
    // What is reported of the visit is no part of the page.
    expect(requests.filter((url) => /\/api\/(?!stats|ad\/)/.test(url))).toEqual([])
  })
})

test('phones see their own page first and do without the sidebar', async ({ page }) => {
  const requests: string[] = []
  page.on('request', (request) => requests.push(request.url()))
  await page.goto('/en/creation')
  await page.waitForLoadState('networkidle')
  // A slow browser draws the header's right end while it still reads the page: that moves a little.
  expect(await layoutShift(page)).toBeLessThan(0.01)
  expect(requests.filter((url) => url.includes('/categories?'))).toEqual([])
})

test.describe('without scripts', () => {
  // With no script running, the highlighted tab has to be in the HTML as it is served.
  test.use({ javaScriptEnabled: false })
  test('the tab bar is part of the static page', async ({ page }) => {
    await page.goto('/en/creation')
    await expect(page.getByRole('link', { name: 'Create' })).toHaveAttribute('aria-current', 'page')
  })
})

test('signing in has a page without ways out', async ({ page }) => {
  await page.goto('/en/auth/login')
  await expect(page).toHaveTitle('Login · MIVO AI')
  await expect(page.getByRole('navigation')).toHaveCount(0)
})

test('an unknown address says so in its language and leads back', async ({ page }) => {
  // This gives the button on the error page somewhere to lead back to.
  await page.goto('/jp/works-wall')
  await page.goto('/jp/no/such/page')
  await expect(page.getByRole('heading', { name: 'ページが見つかりません' })).toBeVisible()
  await page.getByRole('button', { name: '戻る' }).click()
  await expect(page).toHaveURL(/\/jp\/works-wall\b/)
  // An unknown language alone leads home.
  await page.goto('/fr?x=1')
  // The query is kept, and the language is not the browser's: a bare "/" leads to "/en/creation"
  // in a test below, which sets no locale either.
  await expect(page).toHaveURL('/zh-hans/creation?x=1')
})

test('an address that cannot be read is an unknown one', async ({ page }) => {
  // Both the path and the query end in a cut-off escape, for which decodeURIComponent throws. The
  // router must come through that and still draw the error page.
  await page.goto('/en/creation/%E0%A4%A?x=%')
  await expect(page.getByRole('heading', { name: 'Page Not Found' })).toBeVisible()
})

test.describe('where storage is refused', () => {
  test.use({ firstVisit: true, viewport: phone })

  test('the first visit goes its way', async ({ page }) => {
    await page.addInitScript(() => {
      // The getter throws as soon as the property is touched, so even a test such as "if
      // (window.localStorage)" fails. Code that guards just getItem or setItem would not get past
      // this.
      for (const storage of ['localStorage', 'sessionStorage']) {
        Object.defineProperty(window, storage, {
          get: () => {
            throw new DOMException('Refused', 'SecurityError')
          },
        })
      }
    })
    await page.goto('/')
    await expect(page).toHaveURL('/en/creation')
    await expect(page.getByRole('status', { name: 'Welcome' })).toBeHidden()
    await page.getByRole('button', { name: '关闭弹窗' }).click()
    await page.getByRole('link', { name: 'Explore' }).click()
    await expect(page).toHaveURL('/en/community')
  })
})

/** The app's code stays on its way until the function that this gives is called. */
async function holdCode(page: Page) {
  let arrive = () => {}
  // A promise runs its executor at once, so arrive is already the resolver when it is returned.
  // All held requests wait for this one promise, and those made after it is resolved pass without
  // delay.
  const line = new Promise<void>((resolve) => (arrive = resolve))
  await page.route('**/assets/*.js', (route) => line.then(() => route.continue()))
  return arrive
}

test.describe('on a bad line', () => {
  // The pattern is the browser's message for an import() that failed, which several of these tests
  // bring about on purpose.
  test.use({ viewport: phone, expectedErrors: [/dynamically imported module/] })

  test('a tap before the script is there is answered at once and not lost', async ({ page }) => {
    const answer = await holdCode(page)
    // By default goto waits for the load event, which the held scripts put off. As answer() is
    // called further down, the test would wait for itself.
    await page.goto('/en/creation', { waitUntil: 'commit' })
    await page.getByRole('link', { name: 'Explore' }).click()
    // The app's files are still held here, so the highlight has to come from the page as it was
    // served.
    await expect(page.locator('[aria-current]')).toHaveText('Explore')
    answer()
    await expect(page).toHaveURL('/en/community')
    await expect(page.locator('[aria-current]')).toHaveText('Explore')
  })

  // These write their own address first, ask who is there, or draw the control anew.
  for (const [from, role, name, to] of [
    ['works-wall', 'link', 'Explore', '/en/community'],
    ['personal', 'link', 'Create', '/en/creation'],
    ['community', 'tab', 'Topic', '/en/community?tab=topic'],
    ['community', 'button', 'Publish', '/en/publish'],
  ] as const) {
    test(`an early tap on "${name}" in ${from} is not lost`, async ({ page, signIn }) => {
      await signIn()
      const answer = await holdCode(page)
      await page.goto(`/en/${from}`, { waitUntil: 'commit' })
      await page.getByRole(role, { name, exact: true }).click()
      answer()
      await expect(page).toHaveURL(to)
    })
  }

  for (const meanwhile of ['waits', 'goes elsewhere']) {
    test(`a screen whose code did not come is there once the line is back, for who ${meanwhile}`, async ({
      page,
      context,
    }) => {
      const tap = (name: string) => page.getByRole('link', { name }).click()
      const failure = page.getByRole('alert')
      await page.goto('/en/works-wall')
      await context.setOffline(true)
      await tap('Create')
      // The button is pressed while the line is still down, so the retry fails too and the alert
      // must stay.
      await failure.getByRole('button', { name: 'Retry' }).click()
      await expect(failure).toBeVisible()
      if (meanwhile === 'goes elsewhere') {
        await tap('Works Wall')
        await expect(failure).toBeHidden()
      }
      // Whoever waited does nothing more: the screen has to come by itself once the line is back.
      // Whoever went elsewhere taps again, and that tap must ask for the file anew instead of
      // meeting the old failure.
      await context.setOffline(false)
      if (meanwhile === 'goes elsewhere') await tap('Create')
      await expect(page.getByRole('heading', { name: 'Core Plays' })).toBeVisible()
    })
  }

  // Without its styles a page lies in pieces, without the script it is a mere picture.
  for (const part of [/assets\/styles-.*\.css/, /assets\/index-.*\.js/]) {
    test(`a page whose ${part.source} did not come starts anew`, async ({ page }) => {
      // Only the first request fails, so one fresh start is enough to mend the page.
      await page.route(part, (route) => route.abort(), { times: 1 })
      await page.goto('/en/creation')
      const tab = page.getByRole('link', { name: 'Explore' })
      await expect(tab).toHaveCSS('display', 'flex')
      // The page may start anew between the tap and the check, and the tap is then gone. The pair
      // is therefore repeated as a whole, with a short wait inside so that several tries fit into
      // the 15 seconds.
      await expect(async () => {
        await tab.click()
        await expect(page).toHaveURL('/en/community', { timeout: 1000 })
      }).toPass({ timeout: 15_000 })
    })
  }

  test('a page does not start anew for ever because of a file that is gone', async ({ page }) => {
    let asked = 0
    await page.route(/assets\/styles-.*\.css/, (route) => {
      asked += 1
      return route.fulfill({ status: 404 })
    })
    let pages = 0
    // isNavigationRequest gives a boolean, which Number turns into 1 or 0, so pages counts
    // documents and leaves out their files.
    page.on('request', (request) => (pages += Number(request.isNavigationRequest())))
    await page.goto('/en/creation')
    // Waiting for the fifth request gives the page time to go wrong. By then there may be two
    // documents, the first and one fresh start; a third would mean that it goes round in circles.
    await expect.poll(() => asked, { timeout: 15_000 }).toBeGreaterThan(4)
    expect(pages).toBe(2)
  })

  for (const [name, part, address, role] of [
    ['Explore', /AppSidebar.*\.js/, '/en/creation', 'link'],
    ['Download QR code', /drawQrCode.*\.js/, '/en/download', 'img'],
  ] as const) {
    test(`"${name}", which a screen can do without, comes once the line is back`, async ({
      page,
    }) => {
      await page.setViewportSize(desktop)
      await page.route(part, (route) => route.abort())
      // The wait begins before goto, as the failure may come while the page loads. It also shows
      // that the file was asked for and refused, so the control below is absent for that reason
      // and not because it is slow.
      const asked = page.waitForEvent('requestfailed', (request) => part.test(request.url()))
      await page.goto(address)
      await asked
      await expect(page.getByRole('heading', { level: 1 }).first()).toBeVisible()
      const late = page.getByRole(role, { name, exact: true })
      await expect(late).toBeHidden()
      // No tap and no reload follow: the page has to ask for the file again of its own accord.
      await page.unroute(part)
      await expect(late).toBeVisible()
    })
  }

  for (const [view, address, code, content] of [
    ['Topic', '/en/community?tab=topic', /CommunityTopicTab.*\.js/, 'Latest'],
    ['Group chats', '/en/notifications?center=groups', /GroupChatCenter.*\.js/, 'My groups'],
  ] as const) {
    test(`"${view}" says in its place that its file failed, and can be tried again`, async ({
      page,
      signIn,
    }) => {
      await signIn()
      await page.route(code, (route) => route.abort())
      await page.goto(address)
      const main = page.getByRole('main')
      const retry = main.getByRole('button', { name: 'Retry' })
      await expect(retry).toBeVisible()
      // The tabs remain while the content has failed, so the failure is kept to its own place and
      // the rest of the screen can be used.
      await expect(main.getByRole('tab', { name: view })).toBeVisible()
      await page.unroute(code)
      await retry.click()
      await expect(main.getByText(content, { exact: true }).first()).toBeVisible()
    })
  }
})

test.describe('after a release', () => {
  test.use({ expectedErrors: [/dynamically imported module/] })

  test('a screen whose code is gone is loaded anew with its page', async ({ page }) => {
    let asked = 0
    // asked++ gives the count before it is raised: the first request sees 0 and is aborted, the
    // second sees 1 and goes through. This is how a page looks to a browser when a release has
    // removed the file it names.
    await page.route('**/assets/*Page-*.js', (route) =>
      asked++ === 0 ? route.abort() : route.continue(),
    )
    await page.goto('/')
    await expect(page).toHaveURL('/en/creation')
    await expect(page.getByRole('heading', { level: 1 })).toBeVisible()
    expect(asked).toBeGreaterThan(1)
  })
})
