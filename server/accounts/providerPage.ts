/*
 * Plays the sign-in page of a provider. A GET shows the accounts to choose from, and the form
 * posts back to the same address, where vouchFor makes the provider's answer. A redirect then
 * carries that answer to the app, or to a small page of this server that passes it to the window
 * that opened it and closes.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { readText } from '../api/body.ts'
import { type Person, type Provider, vouchFor } from './provider.ts'

const titles: Record<Provider, string> = { google: 'Google', apple: 'Apple' }

const people: Person[] = [
  { name: 'Grace Parker', email: 'grace@accounts.test' },
  { name: 'Noah Levi', email: 'noah@accounts.test' },
  { name: 'Amara Obi', email: 'amara@accounts.test' },
]

/**
 * The page on which somebody chooses with which account to sign in. What the provider vouches for travels back
 * behind the "#" of an address: of the app, when a phone has opened the page, else to the window that has.
 */
export async function answerAccounts(request: IncomingMessage, response: ServerResponse, provider: string, url: URL) {
  const send = (page: string) => response.writeHead(200, { 'content-type': 'text/html; charset=utf-8' }).end(page)
  // The page that ends a sign-in in a browser shares the route with the providers, so it is picked
  // out before unknown names get a 404.
  if (provider === 'chosen') return send(chosenPage)
  if (provider !== 'google' && provider !== 'apple') return response.writeHead(404).end()
  if (request.method !== 'POST') return send(choicePage(titles[provider]))

  const form = new URLSearchParams(await readText(request))
  const email = form.get('email')?.trim() ?? ''
  const name = form.get('name')?.trim() || email.split('@')[0] || ''
  // Asks for one @ with something on both sides and no spaces. Anything else brings the choice
  // back instead of an error.
  if (!/^[^\s@]+@[^\s@]+$/.test(email)) return send(choicePage(titles[provider]))
  const result = JSON.stringify(await vouchFor(provider, { email, name }))
  // Browsers do not send the part after "#" to a server, so the token stays out of the request
  // that follows. The encoding lets JSON travel there, and chosenPage undoes it.
  const location = `${returnAddress(url)}#${encodeURIComponent(result)}`
  // After a 303 the browser goes on with a GET and does not post the form again.
  response.writeHead(303, { location, 'cache-control': 'no-store' }).end()
}

/** An app has a scheme of its own. No web site is handed somebody's identity. */
function returnAddress(url: URL) {
  const wanted = url.searchParams.get('return') ?? ''
  // Turns down the listed schemes in upper or lower case and asks for a letter first and "://"
  // after the scheme. A missing address has become an empty string, which does not match, so it
  // leads to the server's own page.
  return /^(?!https?:|javascript:|data:|file:)[a-z][\w.+-]*:\/\//i.test(wanted) ? wanted : '/accounts/chosen'
}

/**
 * Drops the "#", decodes the answer and posts it to the opener. Naming its own origin as the
 * target means that the browser delivers it only to a window of this same site.
 */
const chosenPage = `<!doctype html><title>Signed in</title><script>
  opener?.postMessage(JSON.parse(decodeURIComponent(location.hash.slice(1))), location.origin)
  close()
</script>`

/**
 * Values go into the markup unescaped, which suits the constants of this file; text from a request
 * would have to be escaped first. Each listed account is a form of its own, whose button sends the
 * email and whose hidden field sends the name. The last form sends the same two fields, so one
 * handler reads them all. No form has an action, so the post keeps the query with the return
 * address.
 */
const choicePage = (title: string) => `<!doctype html>
<html lang="en">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width, initial-scale=1" />
  <title>Sign in with ${title}</title>
  <style>
    body { margin: 0; min-height: 100vh; display: grid; place-items: center; background: #f8f8f8; color: #251934;
      font: 16px/1.4 system-ui, sans-serif }
    main { box-sizing: border-box; width: min(100%, 400px); padding: 32px 24px; background: white; border-radius: 20px }
    h1 { margin: 0; font-size: 24px }
    p { margin: 4px 0 20px; color: #6f6779 }
    button, input { box-sizing: border-box; width: 100%; font: inherit; border-radius: 12px }
    .account { display: grid; grid-template-columns: 40px 1fr; gap: 2px 12px; align-items: center; padding: 12px;
      border: 0; background: none; color: inherit; text-align: left; cursor: pointer }
    .account:hover, .account:focus-visible { background: #f3eefb }
    .account i { grid-row: span 2; display: grid; place-items: center; height: 40px; border-radius: 50%;
      background: #a778ec; color: white; font-style: normal; font-weight: 600 }
    .account small { color: #6f6779 }
    input { margin-bottom: 8px; padding: 12px; border: 1px solid #c8c4cd }
    .other { margin-top: 16px; padding-top: 20px; border-top: 1px solid #eaeaea }
    .other button { padding: 14px; border: 0; background: #251934; color: white; font-weight: 600; cursor: pointer }
  </style>
  <main>
    <h1>Choose an account</h1>
    <p>to continue to Brisvale with ${title}</p>
    ${people
      .map(
        ({ name, email }) => `
    <form method="post">
      <input type="hidden" name="name" value="${name}" />
      <button class="account" name="email" value="${email}"><i>${name[0]}</i> ${name} <small>${email}</small></button>
    </form>`,
      )
      .join('')}
    <form method="post" class="other">
      <input name="email" type="email" required placeholder="Another email" aria-label="Another email" />
      <input name="name" placeholder="Name" aria-label="Name" />
      <button>Continue</button>
    </form>
  </main>
</html>`
