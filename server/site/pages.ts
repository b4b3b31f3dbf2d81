import type { ServerResponse } from 'node:http'

interface Page {
  lang?: string
  title: string
  text: string[]
  picture?: { address: string; ground: string }
}

const forTrying = 'This is a server for trying out and building Brisvale.'
const noTerms = `${forTrying} It has no terms of its own, and what you store on it stays on the machine it runs on.`

/** What the app opens on the service's web site. Most of their words belong to whoever runs a service. */
const pages: Record<string, Page> = {
  '/about/': {
    title: 'Our mission',
    text: [
      'A child is small once. Brisvale keeps those years for the family that lives them: the pictures, the first words, ' +
        'the tooth that came out at breakfast. Nobody else sees them.',
      'Three things matter to us. What you save is there. What you delete is gone. And those you love are never ' +
        'more than a tap away.',
    ],
  },
  '/FAQ/': {
    title: 'FAQS & Help',
    text: [
      '<b>Who can see a Timeline?</b><br />You, and the people you have invited to it. You can take an invitation back ' +
        'at any time.',
      '<b>How do I take everything home?</b><br />“Bulk download” in your account sends you a link to all that is on a ' +
        'Timeline, each file as it was uploaded.',
      '<b>How do I leave?</b><br />“Delete account” removes the account, your Timelines and everything on them, at once ' +
        'and for good.',
      `${forTrying} Nobody answers questions here: ask whoever runs it.`,
    ],
  },
  '/terms/': { title: 'Terms of Service', text: [noTerms] },
  '/privacy/': { title: 'Privacy Policy', text: [noTerms] },
}

export const isSitePage = (path: string) => path in pages

export const answerSitePage = (response: ServerResponse, path: string) => sendPage(response, pages[path] as Page)

export function sendPage(response: ServerResponse, { lang = 'en', title, text, picture }: Page) {
  response.writeHead(200, { 'content-type': 'text/html; charset=utf-8' })
  response.end(`<!doctype html>
<html lang="${lang}" dir="${lang === 'he' ? 'rtl' : 'ltr'}">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width, initial-scale=1" />
  <title>${title}</title>
  <style>
    body { margin: 0 auto; max-width: 560px; padding: 48px 24px; color: #251934; font: 17px/1.5 system-ui, sans-serif }
    img { display: block; box-sizing: border-box; width: 100%; max-height: 50vh; padding: 12%; object-fit: contain; border-radius: 24px }
  </style>
  ${picture ? `<img src="${picture.address}" alt="" style="background: ${picture.ground}" />` : ''}
  <h1>${title}</h1>
  ${text.map((each) => `<p>${each}</p>`).join('\n  ')}
</html>`)
}
