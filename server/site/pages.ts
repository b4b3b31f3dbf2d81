import type { ServerResponse } from 'node:http'

/** What the app opens on the service's web site. Their words belong to whoever runs a service. */
const titles: Record<string, string> = { '/terms/': 'Terms of Service', '/privacy/': 'Privacy Policy' }

export const isSitePage = (path: string) => path in titles

export function answerSitePage(response: ServerResponse, path: string) {
  response.writeHead(200, { 'content-type': 'text/html; charset=utf-8' })
  response.end(`<!doctype html>
<html lang="en">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width, initial-scale=1" />
  <title>${titles[path]}</title>
  <style>
    body { margin: 0 auto; max-width: 560px; padding: 48px 24px; color: #251934; font: 17px/1.5 system-ui, sans-serif }
  </style>
  <h1>${titles[path]}</h1>
  <p>This is a server for trying out and building Brisvale. It has no terms of its own, and what you store on it
    stays on the machine it runs on.</p>
</html>`)
}
