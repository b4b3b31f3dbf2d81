/*
 * Turns titles and paragraphs into complete HTML pages. `answerSitePage` picks the words by path
 * and by the browser's language and passes them to `sendPage`, which can also be called directly
 * with other content.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { languageOfBrowser } from '../languages.ts'
import { type SitePages, sitePages } from './pageTexts.ts'

interface Page {
  lang?: string
  title: string
  text: string[]
  picture?: { address: string; ground: string }
}

/**
 * Asks for own keys only, so that a name every object inherits does not pass for a page.
 */
const isSitePage = (path: string): path is keyof SitePages => Object.hasOwn(sitePages.en, path)

/** Answers with a page of the service's web site, or not at all where there is none. */
export function answerSitePage(request: IncomingMessage, response: ServerResponse, path: string) {
  // Nothing has been written to the response yet, so the caller can still answer it in another
  // way.
  if (!isSitePage(path)) return false
  const lang = languageOfBrowser(request, sitePages)
  sendPage(response, { lang, ...sitePages[lang][path] })
  return true
}

/**
 * Title, text and picture are put into the markup unchanged, so they have to be valid HTML
 * already. Without `lang` the page counts as English.
 */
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
