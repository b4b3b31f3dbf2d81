/*
 * Checks how the app starts when something is in the way: no connection, a slow line, a filter
 * that answers with its own page, a half-loaded update, or another tab that is already the app.
 * Many tests replace fetch inside the service worker, which plays a new version or a broken line
 * while the real server stays as it is. The later ones cover the wide window, where the app runs
 * in an iframe, and the rule that one tab at a time is the app while the others offer to take
 * over. The server is shared and not reset between tests.
 */
import type { Page, Route } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { phone } from './browser.ts'
import { type Journey, openNotification, photosAndNotifications, press, signIn, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())

test('the app speaks the language of its device, also when it starts without a connection', async () => {
  const page = await journey.open({ device: 'language:fr' })
  const signUp = page.getByRole('button', { name: 'Inscription' })
  await signUp.waitFor()
  await page.locator('html[lang=fr]').waitFor({ state: 'attached' })
  // The reload without a connection can be answered only once a worker is active, so this has to
  // come before going offline.
  await page.evaluate(() => navigator.serviceWorker.ready)
  await page.context().setOffline(true)
  await page.reload()
  await signUp.waitFor()

  await page.context().setOffline(false)
  await page
    .context()
    .serviceWorkers()[0]
    ?.evaluate(() => {
      // The line is back, but the server behind it answers with an error. The worker has to treat
      // this like no answer and open what it has kept.
      globalThis.fetch = async () => new Response('Bad Gateway', { status: 502 })
    })
  await page.reload()
  await signUp.waitFor()
})

test('after an update, a slow line opens the former version only if all its parts are on the device', async () => {
  const page = await journey.open()
  const signUp = page.getByRole('button', { name: 'Sign Up' })
  await signUp.waitFor()
  // The worker's caches are open to the page as well. The entry named /complete is the sign that
  // all parts of a version are on the device, and match looks for it in every cache.
  const isComplete = () => page.evaluate(async () => !!(await caches.match('/complete')))
  await expect.poll(isComplete).toBe(true)
  await page
    .context()
    .serviceWorkers()[0]
    ?.evaluate(() => {
      const { fetch } = globalThis
      const update = new Response('A new version', { headers: { 'content-type': 'text/html' } })
      globalThis.fetch = async (request, options) => {
        // Only the opening of a page is slowed down. All else goes to the real fetch, which was
        // taken aside before it was replaced.
        if (!(request instanceof Request) || request.mode !== 'navigate') return fetch(request, options)
        await new Promise((resolve) => setTimeout(resolve, 6000))
        // The body of a response can be read just once, so the original is kept and a copy is
        // handed out each time.
        return update.clone()
      }
      Object.assign(globalThis, { fetchTheRest: async () => {} })
    })
  await page.reload()
  // The new page needs six seconds and would bring no such button, so seeing it means that the
  // former version was opened.
  await signUp.waitFor()

  await page.evaluate(async () => {
    // The parts stay in the caches and just the sign of completeness goes. Now the worker may no
    // longer trust the former version and has to wait for the slow answer.
    for (const name of await caches.keys()) await (await caches.open(name)).delete('/complete')
  })
  await page.reload()
  await page.locator('#splash').waitFor() // meanwhile
  await page.getByText('A new version').waitFor()
})

test('a new version takes the place of the former one once it is here as a whole', async () => {
  const page = await journey.open()
  const signUp = page.getByRole('button', { name: 'Sign Up' })
  await signUp.waitFor()
  await expect.poll(() => page.evaluate(async () => !!(await caches.match('/complete')))).toBe(true)
  // The address of the script that the app uses now goes into the invented page, so that this new
  // version refers to a script that can really be loaded.
  const script = await page.evaluate(() => document.querySelector('script[src*="_expo"]')?.getAttribute('src'))
  const [worker] = page.context().serviceWorkers()
  await worker?.evaluate((page) => {
    const { fetch } = globalThis
    // A request given as a plain address goes to the network, while any other gets the new page.
    // The page is handed over as an argument because the function runs in the worker and can't see
    // the variables of the test.
    globalThis.fetch = async (request, options) =>
      typeof request === 'string'
        ? fetch(request, options)
        : new Response(page, { headers: { 'content-type': 'text/html' } })
  }, `A new version <script src="${script}"></script>`)
  await page.reload()
  await page.getByText('A new version').waitFor()
  const isKept = async () => {
    // Looks through all caches for a start page with the new text, since the name of the cache is
    // not known here. A cache without a start page gives undefined and does not count.
    const versions = await Promise.all((await caches.keys()).map((name) => caches.open(name)))
    const pages = await Promise.all(versions.map(async (version) => (await version.match('/'))?.text()))
    return pages.some((text) => text?.startsWith('A new version'))
  }
  await expect.poll(() => page.evaluate(isKept)).toBe(true)

  await worker?.evaluate(() => {
    // With each fetch failing, the worker can answer the last reload from its caches alone.
    globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  })
  await page.reload()
  await signUp.waitFor()
})

/**
 * To the browser this looks like success: fulfil answers with status 200 unless told otherwise,
 * and the headers even allow the page to be kept for an hour.
 */
const filtered = { contentType: 'text/html', headers: { 'cache-control': 'max-age=3600' }, body: '<p>Blocked</p>' }

test.each([
  ['the line breaks', (route: Route) => route.abort()],
  ['a filter answers', (route: Route) => route.fulfill(filtered)],
])('a first visit on which %s begins again by itself', async (_, answer) => {
  // A new context has no caches and no worker, so this is a true first visit.
  const page = await (await journey.browser.newContext(phone)).newPage()
  // Just the first request for the script is disturbed. The test never reloads by itself, so the
  // button can appear only if the page tries again.
  await page.route(/_expo.*index/, answer, { times: 1 })
  await page.goto(journey.server.url)
  await page.getByRole('button', { name: 'Sign Up' }).waitFor()
})

test.each([
  ['the app', 'once', 2],
  ['an extension', 'never', 1],
])("a script of %s that the browser can't read begins the page anew %s", async (whose, _, visits) => {
  // Workers are blocked so that requests for the script reach the route and are not answered from
  // a cache.
  const page = await (await journey.browser.newContext({ ...phone, serviceWorkers: 'block' })).newPage()
  let count = 0
  page.on('load', () => count++)
  // This is a syntax error, so the browser gives up the script before any of it runs.
  const body = 'const = 1'
  if (whose === 'the app') {
    // The script stays broken on every visit. The expected count of 2 therefore also shows that
    // the page does not go on reloading without end.
    await page.route(/_expo.*index/, (route) => route.fulfill({ contentType: 'text/javascript', body }))
  } else {
    // The script is added without an address of its own, as an extension might do it, once the
    // document has been read. The count has to stay at the one load of the visit.
    await page.addInitScript((textContent) => {
      const add = () => document.head.append(Object.assign(document.createElement('script'), { textContent }))
      document.addEventListener('readystatechange', () => document.readyState === 'interactive' && add())
    }, body)
  }
  // The clock has to be replaced before the page starts, so that its timers can be run forward by
  // hand.
  await page.clock.install()
  await page.goto(journey.server.url)
  for (let i = 0; i < 3; i++) {
    // Listening begins before the clock moves. A round in which no load follows is normal, so the
    // timeout is swallowed. Three rounds of three seconds give the page nine seconds of its own
    // time to begin anew more often than expected.
    const begunAnew = page.waitForEvent('load', { timeout: 1500 }).catch(() => {})
    await page.clock.runFor(3000)
    await begunAnew
  }
  expect(count).toBe(visits)
})

test('a page that a filter answers in place of a script is not kept, and closes nothing but its place', async () => {
  const page = await journey.open({ device: photosAndNotifications })
  await page.evaluate(() => navigator.serviceWorker.ready)
  const [worker] = page.context().serviceWorkers()
  // The same function runs in the worker and in the page, as both have a fetch of their own. It
  // replaces the answer for one screen and passes on all other requests.
  const filter = () => {
    const { fetch } = globalThis
    globalThis.fetch = async (request, options) =>
      new Request(request).url.includes('AlbumsScreen')
        ? new Response('Blocked', { headers: { 'content-type': 'text/html' } })
        : fetch(request, options)
    // The real fetch is known only inside this function, so the way back to it is left on the
    // global object for a later call.
    Object.assign(globalThis, { endFilter: () => Object.assign(globalThis, { fetch }) })
  }
  await worker?.evaluate(filter)
  await page.evaluate(filter)
  await signIn(page, 'parent@brisvale.test')
  await page.getByRole('tab', { name: 'Brisvale' }).click()
  await page.getByRole('button', { name: 'Reload' }).waitFor()
  // The other tab has to work as before: the failure may cost the place of the missing screen but
  // not the whole app.
  await page.getByRole('tab', { name: 'Timeline' }).click()
  await page.getByRole('button', { name: 'Add media' }).waitFor()

  await page.getByRole('tab', { name: 'Brisvale' }).click()
  await page.getByRole('button', { name: 'Reload' }).waitFor()
  // Only the worker has to be put right by hand, since the page loses its own filter with the
  // reload. The call is written as text because endFilter exists only over there.
  await worker?.evaluate('endFilter()')
  // The wait for the load is set up together with the press, so that a quick reload is not missed.
  await Promise.all([page.waitForEvent('load'), press(page, 'Reload')])
  await page.getByRole('tab', { name: 'Brisvale' }).click()
  // Had the page of the filter been kept in place of the script, this screen would still be
  // missing after the reload.
  await page.getByText('Recently added').waitFor()
})

test('the former version opens while a filter answers for the scripts of a new one', async () => {
  const page = await journey.open()
  await expect.poll(() => page.evaluate(async () => !!(await caches.match('/complete')))).toBe(true)
  await page
    .context()
    .serviceWorkers()[0]
    ?.evaluate(() => {
      const page = 'A new version <script src="/_expo/new.js"></script>'
      // Every request of the worker gets the new page, also the one for the script that the page
      // names. The version can thus be opened but never completed, and the second reload has to
      // fall back to the former one.
      globalThis.fetch = async () => new Response(page, { headers: { 'content-type': 'text/html' } })
    })
  await page.reload()
  await page.getByText('A new version').waitFor()
  await page.reload()
  await page.getByRole('button', { name: 'Sign Up' }).waitFor()
})

test('the former version opens where the line breaks within the scripts of a new one, and is silent from then on', async () => {
  const page = await journey.open()
  await expect.poll(() => page.evaluate(async () => !!(await caches.match('/complete')))).toBe(true)
  // This fetch runs in the test and asks the server directly, past the worker. The page stays the
  // real one except for the first index script, whose new name leads nowhere.
  const update = (await (await fetch(journey.server.url)).text()).replace(/\/index-\w+/, '/index-new')
  await page
    .context()
    .serviceWorkers()[0]
    ?.evaluate((page) => {
      const { fetch } = globalThis
      const silence = new Promise<Response>(() => {})
      // One prepared answer serves the first request, which is the page. The list is empty from
      // then on: requests fail at once for about a second, and after that they get the promise
      // that never settles.
      const answers = [new Response(page, { headers: { 'content-type': 'text/html' } })]
      let isSilent = false
      globalThis.fetch = async (request, options) => {
        if (new Request(request).url.includes('/assets/')) return fetch(request, options) // the browser's own cache has it
        const answer = answers.pop()
        if (answer || isSilent) return answer ?? silence
        // The second of grace starts with the first failure. What the app asks for later hangs for
        // good, so it must by then have found all it needs on the device.
        setTimeout(() => (isSilent = true), 1000)
        throw new TypeError('Failed to fetch')
      }
    }, update)
  await page.reload()
  await page.getByRole('button', { name: 'Sign Up' }).waitFor()
})

test('the former version opens while a filter answers for what reads the kept state in a new one', async () => {
  const page = await journey.open()
  await expect.poll(() => page.evaluate(async () => !!(await caches.match('/complete')))).toBe(true)
  const text = async (address: string) => (await fetch(new URL(address, journey.server.url))).text()
  const former = await text('/')
  const script = await text(former.match(/[^"]+\/index-\w+\.js/)?.[0] ?? '')
  // A chain of three: the start page names the new index script, this names the new chacha script,
  // and in place of that one comes a page of HTML. The first two are good, so the fault shows only
  // deep inside the loading of the new version.
  const update = [
    ['/', 'text/html', former.replace(/\/index-\w+/, '/index-new')],
    ['index-new', 'text/javascript', script.replace(/\/chacha-\w+/, '/chacha-new')],
    ['chacha-new', 'text/html', 'Blocked'],
  ] as const
  await page
    .context()
    .serviceWorkers()[0]
    ?.evaluate((update) => {
      const { fetch } = globalThis
      globalThis.fetch = async (request, options) => {
        const { pathname } = new URL(new Request(request).url)
        // A name fits either as the whole path, as with the start page, or as the end of a
        // script's address, as with /index-new.js. Where none fits, the empty list leaves the
        // answer undefined and the real fetch is used.
        const [, type = '', answer] =
          update.find(([name]) => pathname === name || pathname.endsWith(`/${name}.js`)) ?? []
        return answer ? new Response(answer, { headers: { 'content-type': type } }) : fetch(request, options)
      }
    }, update)
  await page.reload()
  await page.getByRole('button', { name: 'Sign Up' }).waitFor()
})

test('nobody seems to be signed out while a filter answers for what reads the kept state', async () => {
  const page = await journey.enter({ serviceWorkers: 'block' })
  await page.route(/chacha/, (route) => route.fulfill(filtered), { times: 1 })
  await page.reload()
  const [tab, logIn] = [page.getByRole('tab').first(), page.getByText('Log in')]
  // Waits for whichever comes first, the tabs of the app or the way to sign in. Without this, the
  // count of 0 below could also be taken from a page that is still empty.
  await tab.or(logIn).waitFor()
  expect(await logIn.count()).toBe(0)
})

test('a wide window shows a phone, which follows an invitation once', async () => {
  const page = await journey.open({ path: '/invite/unheard-of', viewport: { width: 1280, height: 800 } })
  await page.frameLocator('iframe').getByText('Log in').first().waitFor()
  // The invitation is gone from the address of the outer page, so a reload does not follow it a
  // second time.
  await expect.poll(() => page.url()).toBe(`${journey.server.url}/`)
})

test('what is clicked or dropped beside the phone goes to it', async () => {
  const page = await journey.open({ viewport: { width: 1280, height: 800 } })
  const app = page.frameLocator('iframe')
  await app.getByText('Log in').waitFor()
  const body = app.locator('body')
  // The handler writes the name of the dropped file into the id of the body, where the test can
  // read it from outside the frame.
  await body.evaluate((body) => {
    body.ondrop = ({ dataTransfer }) => {
      body.id = dataTransfer?.files[0]?.name ?? ''
    }
  })
  // This point lies at the left of the phone. The Tab that follows has to focus something inside
  // the frame, which shows that the click has moved the keyboard there.
  await page.mouse.click(50, 400)
  await page.keyboard.press('Tab')
  await app.locator(':focus').waitFor()
  const isLeftAlone = await page.evaluate(() => {
    const dataTransfer = new DataTransfer()
    dataTransfer.items.add(new File(['picture'], 'garden.jpg', { type: 'image/jpeg' }))
    // The result is false when a listener has prevented the default action, which is possible only
    // because the event is cancelable.
    return document.body.dispatchEvent(new DragEvent('drop', { dataTransfer, bubbles: true, cancelable: true }))
  })
  expect(isLeftAlone).toBe(false) // else the browser would open the photo in place of the app
  expect(await body.getAttribute('id')).toBe('garden.jpg')
})

test('on a computer, a page key scrolls the Timeline at once, and so does the wheel beside the phone', async () => {
  const page = await journey.enter()
  await page.setViewportSize({ width: 1280, height: 800 })
  // The window is widened after the sign-in, and the reload lets the app start again inside its
  // frame.
  await page.reload()
  const timeline = page.frameLocator('iframe').getByTestId('timelineList')
  await timeline.getByRole('button').first().waitFor()
  const scrolled = () => timeline.evaluate((list) => list.scrollTop)

  // A key can get lost while the list is still being drawn, or glides: people press it again.
  const pressing = (key: string) => async () => {
    // Polling calls the returned function again and again, so the key is pressed on every attempt
    // and not just on the first.
    await page.keyboard.press(key)
    return scrolled()
  }
  // Nothing inside the phone has been clicked so far, so the key has to reach the list without
  // help.
  await expect.poll(pressing('PageDown')).toBeGreaterThan(300)
  await expect.poll(pressing('Home')).toBe(0)
  await page.mouse.move(50, 400)
  await page.mouse.wheel(0, 200)
  await expect.poll(scrolled).toBeGreaterThan(0)
})

test.each(['with', 'without'])('a second tab takes over from the first, %s locks', async (locks) => {
  const app = (page: Page) => page.locator('#root svg').first()
  const first = await journey.open()
  if (locks === 'without') {
    // The script runs before those of the app on each later load, in the second tab too. The
    // property sits on the prototype, so it has to be deleted there.
    await first.context().addInitScript(() => Reflect.deleteProperty(Navigator.prototype, 'locks'))
    await first.reload()
  }
  await app(first).waitFor()
  const second = await first.context().newPage()
  await second.goto(journey.server.url)

  await app(second).waitFor()
  // Taking over works in both directions: the first tab becomes the app again, and the second now
  // makes the offer.
  await first.getByText('Use it here').click()
  await app(first).waitFor()
  await second.getByText('Use it here').waitFor()
})

test('of three tabs that a browser brings back, one is the app, and any other can take over', async () => {
  const first = await journey.open()
  const app = (page: Page) => page.locator('#root svg').first()
  await app(first).waitFor()
  const others = [await first.context().newPage(), await first.context().newPage()]
  const tabs = [first, ...others]
  // All three load at the same time, so that they compete for the one place as after a restart of
  // the browser.
  await Promise.all([first.reload(), ...others.map((page) => page.goto(journey.server.url))])
  const gaveWay = async () => {
    // Asks each tab whether it shows the offer, without waiting for it, which is why the callers
    // poll.
    const away = await Promise.all(tabs.map((page) => page.getByText('Use it here').isVisible()))
    return tabs.filter((_, at) => away[at])
  }
  await expect.poll(async () => (await gaveWay()).length).toBe(2)
  const [next] = await gaveWay()
  await next?.getByText('Use it here').click()
  await app(next ?? first).waitFor()
  // Still two after the change: the tab that was the app has given way to the chosen one.
  await expect.poll(async () => (await gaveWay()).length).toBe(2)
})

test('a second tab waits for the recording that still runs in the first, and has it', async () => {
  const first = await journey.enter({ device: 'photos:granted,microphone:granted,notifications:granted' })
  const openRecorder = async (page: Page) => {
    await press(page, 'Add media')
    await press(page, 'Audio')
  }
  await openRecorder(first)
  await press(first, 'Start recording')
  await first.getByText('00:01').waitFor()
  await first.evaluate(() => {
    // The change is made on the prototype, so it also reaches the recorder that is already
    // running. An ordinary function is used because an arrow function would not get the recorder
    // as this.
    const { stop } = MediaRecorder.prototype
    MediaRecorder.prototype.stop = function () {
      setTimeout(() => stop.call(this), 2000) // as on a slow phone
    }
  })

  const second = await first.context().newPage()
  await second.goto(first.url())
  await openRecorder(second)
  // The button to record again shows that a finished recording has arrived in the second tab,
  // although the first took two seconds longer to stop it.
  await second.getByRole('button', { name: 'Retake' }).waitFor()
})

test.each([390, 1280])('%d wide, the only tab left opens the news although it had given way', async (width) => {
  // At 390 the app is the page itself, at 1280 it sits in the iframe.
  const app = (page: Page) => (width > 500 ? page.frameLocator('iframe') : page)
  const first = await journey.enter()
  await first.setViewportSize({ width, height: 844 })
  await first.reload()
  await app(first).getByRole('tab').first().waitFor()
  const second = await first.context().newPage()
  await second.goto(journey.server.url)
  await app(first).getByText('Use it here').waitFor()
  await second.close()
  // No lock is held any more, so at this moment no tab is the app. The first one does not come
  // back by itself and still has to open the news.
  await expect.poll(() => first.evaluate(async () => (await navigator.locks.query()).held?.length)).toBe(0)

  await openNotification(first, { navigateTo: 'activity' })
  await app(first).getByRole('heading', { name: 'Activity' }).waitFor({ state: 'attached' })
})

test('a first tap without a connection says so, leads back, and goes on by itself', async () => {
  const page = await journey.open({ serviceWorkers: 'block' }) // it may have fetched all of the app by now
  // The screens behind the button come as a part of their own, and its loading fails here.
  await page.route(/accountScreens/, (route) => route.abort())
  const signIn = page.getByText('Log in')
  await signIn.waitFor()
  await page.context().setOffline(true)
  await signIn.click()
  await page.getByText('Please check your internet connection').waitFor()
  await page.getByRole('button', { name: 'Go back' }).click()
  // The second tap is made while the line is still down, so it can't succeed yet.
  await signIn.click()

  // Nothing is clicked after the line is back, so the screen has to open on the strength of the
  // earlier tap.
  await page.unroute(/accountScreens/)
  await page.context().setOffline(false)
  await page.getByText('Continue with email').waitFor()
})
