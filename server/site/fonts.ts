/*
 * Gives server-written pages their stylesheet links and font family, and serves the files behind
 * those links from the installed font packages.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { fileURLToPath } from 'node:url'
import { sendFile } from '../sendFile.ts'

/** The app's own letters, for pages that the server writes. */
export const fonts = ['montserrat', 'rubik'].map((font) => `<link rel="stylesheet" href="/fonts/${font}/wght.css" />`)
export const fontFamily = "'Montserrat Variable', 'Rubik Variable', system-ui, sans-serif"

export function answerFonts(request: IncomingMessage, response: ServerResponse, path: string) {
  // The path becomes part of a module specifier, so only these shapes pass: `rubik/wght.css` is
  // served, `rubik/package.json` gets 404.
  if (!/^(montserrat|rubik)\/(wght\.css|files\/[\w-]+\.woff2)$/.test(path)) return response.writeHead(404).end()
  const file = fileURLToPath(import.meta.resolve(`@fontsource-variable/${path}`))
  sendFile(request, response, file, 'public, max-age=86400')
}
