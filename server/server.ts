import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { setTimeout } from 'node:timers/promises'
import { GraphQLError } from 'graphql'
import { answerAccounts } from './accounts/providerPage.ts'
import { answerDevice } from './accounts/push.ts'
import { answerSticker } from './activities/love.ts'
import { answerOperation, answerSubscriptions } from './api/answer.ts'
import { BodyTooLarge, readJson } from './api/body.ts'
import { isFromOwnPage, originOf, usesOwnName } from './api/callers.ts'
import { createSchema } from './api/schema.ts'
import { answerMovingCovers } from './catalogue/movingCovers.ts'
import type { Mail, Service } from './context.ts'
import { createControl } from './control.ts'
import { answerProduct } from './discover/productPage.ts'
import { createService } from './service.ts'
import { answerApp } from './site/app.ts'
import { answerFonts } from './site/fonts.ts'
import { answerSitePage } from './site/pages.ts'
import { answerPlaces } from './site/places.ts'
import { answerPhone } from './site/samplePhone.ts'
import { answerTranslations } from './site/translations/index.ts'
import { answerBooks } from './studio/books/books.ts'
import { downloadName } from './subjects/timelineArchive.ts'

interface ServerOptions {
  port?: number
  /** Lets other machines reach the server too. It vouches for anybody, so they can sign in as whom they like. */
  network?: boolean
  /** Where the data lives. Without it, nothing outlives the server. */
  folder?: string
  /** The folder of the exported browser app, or the address where somebody develops it. */
  app?: string
  /** Opens the control interface. */
  control?: boolean
  /** Hears of every mail that the service would have sent. */
  onMail?: (mail: Mail) => void
}

export interface RunningServer {
  url: string
  service: Service
  close(): Promise<void>
}

const cors = {
  'access-control-allow-headers': 'authorization, content-type, request-id, time-zone, x-amz-acl',
  'access-control-allow-methods': 'GET, POST, PUT',
  'access-control-expose-headers': 'date',
  'access-control-max-age': '86400',
}

function statusOf(error: any) {
  if (error instanceof BodyTooLarge) return 413
  const isMisput = error instanceof SyntaxError || error instanceof URIError || error instanceof GraphQLError
  const isCutOff = error.code === 'ECONNRESET' // the answer reaches nobody
  return isMisput || isCutOff || error.code === 'ERR_INVALID_URL' ? 400 : 500
}

const longestSilence = 120_000

/** A film may take hours to arrive, as long as something of it keeps coming. */
function endWhenSilent(request: IncomingMessage, response: ServerResponse) {
  if (request.method !== 'POST' && request.method !== 'PUT') return
  request.setTimeout(longestSilence)
  request.once('end', () => response.writableFinished || request.setTimeout(0))
}

/** Where each address is a secret of its own: whoever knows it may read the file, wherever the picture is shown. */
const isFile = (path: string) => path.startsWith('/storage/') || path.startsWith('/cdn/')

/** Browsers keep from other pages what no header allows them to read. */
function allowReading(request: IncomingMessage, response: ServerResponse, path: string) {
  for (const [name, value] of Object.entries(cors)) response.setHeader(name, value)
  if (isFile(path)) return response.setHeader('access-control-allow-origin', '*')
  response.setHeader('vary', 'origin')
  const { origin } = request.headers
  if (origin && isFromOwnPage(request)) response.setHeader('access-control-allow-origin', origin)
}

type Answer = (request: IncomingMessage, response: ServerResponse, name: string, url: URL) => unknown

export async function startServer(options: ServerOptions): Promise<RunningServer> {
  const { port = 0, network, folder, app, onMail } = options
  const service = createService(folder, onMail)
  const schema = createSchema()
  const control = options.control ? createControl(service) : undefined

  /** By how their addresses begin. What follows names what is asked for. */
  const places: Record<string, Answer> = {
    '/gql': (request, response) => answerOperation(request, response, schema, service, control),
    '/storage/': async (request, response, key, url) => {
      if (request.method !== 'PUT') {
        const name = downloadName(service, key)
        if (name) response.setHeader('content-disposition', name)
        return service.storage.read(request, response, key)
      }
      const fault = await control?.nextFault('PUT')
      if (fault?.status) return response.writeHead(fault.status).end()
      if (fault?.message) return response.destroy()
      // A browser that has heard nothing at all sends the same once more by itself, without telling the app.
      if (fault?.drop) {
        response.end = () => {
          response.write('.', () => response.destroy())
          return response
        }
      }
      return service.storage.write(request, response, key, url)
    },
    '/cdn/': (request, response, key) => service.storage.read(request, response, key),
    '/collect/': async (request, response, kind) => {
      const content = await readJson(request)
      if (control) service.collected.push({ kind, time: new Date().toISOString(), content })
      response.writeHead(204).end()
    },
    '/push/': (request, response, device) => answerDevice(request, response, service, device),
    '/samples/': answerPhone,
    '/accounts/': answerAccounts,
    '/love/': answerSticker,
    '/translations/': answerTranslations,
    '/places': answerPlaces,
    '/moving-covers/': answerMovingCovers(service),
    '/books/': answerBooks(service),
    '/fonts/': answerFonts,
    '/products/': answerProduct(service),
    ...(control && { '/control/': control.answer }),
  }

  const isNameAllowed = (request: IncomingMessage) => network || usesOwnName(request)

  const answer = async (request: IncomingMessage, response: ServerResponse) => {
    const url = new URL(request.url ?? '/', originOf(request))
    const path = url.pathname
    allowReading(request, response, path)
    if (!isFile(path) && !isNameAllowed(request)) {
      const text = `Brisvale is at http://localhost:${request.socket.localPort}. Under other names it can be reached when it is started with --network.`
      return response.writeHead(403, { 'content-type': 'text/plain' }).end(text)
    }
    if (request.method === 'OPTIONS') return response.writeHead(204).end()
    // Browsers keep the answer from other pages, but only after it was done what they asked for.
    if (request.method === 'POST' && !isFromOwnPage(request)) return response.writeHead(403).end()
    const place = Object.keys(places).find((start) => path.startsWith(start))
    if (place) return places[place]?.(request, response, path.slice(place.length), url)
    if (answerSitePage(request, response, path)) return
    // A link in a mail leads to this server.
    if (app?.startsWith('http')) return response.writeHead(302, { location: app + request.url }).end()
    if (app) return answerApp(request, response, app, path)
    response.writeHead(404).end()
  }

  /** Each request with what resolves once its answer is out and nothing works on it any more. */
  const underWay = new Map<IncomingMessage, Promise<unknown>>()

  const http = createServer({ requestTimeout: 0, headersTimeout: 60_000 }, (request, response) => {
    endWhenSilent(request, response)
    const work = answer(request, response).catch((error) => {
      const status = statusOf(error)
      if (status === 500) console.error(error)
      if (response.headersSent) return response.destroy()
      response.writeHead(status).end(error instanceof GraphQLError ? error.message : undefined)
      request.resume() // the caller reads the answer once everything is sent
    })
    const end = Promise.all([work, new Promise((resolve) => response.once('close', resolve))])
    underWay.set(
      request,
      end.finally(() => underWay.delete(request)),
    )
  })
  await new Promise<void>((resolve, reject) => {
    http.once('error', reject).listen(port, network ? undefined : '127.0.0.1', resolve)
  }).catch((error) => {
    service.close()
    throw error
  })
  http.on('error', console.error) // a line that could not be opened, say, because there are too many
  // Every operation can be asked there, and browsers leave it to the server which pages may.
  const mayConnect = (request: IncomingMessage) => isNameAllowed(request) && isFromOwnPage(request)
  const subscriptions = answerSubscriptions(http, '/wsgql', schema, service, mayConnect)

  return {
    url: `http://localhost:${(http.address() as AddressInfo).port}`,
    service,
    /** What was asked comes to its end, for a second at most. Files on their way and open lines are cut. */
    async close() {
      const closed = new Promise((resolve) => http.close(resolve))
      const second = setTimeout(1000, undefined, { ref: false })
      const operations = [...underWay].filter(([{ url }]) => url?.startsWith('/gql')).map(([, end]) => end)
      await Promise.race([Promise.all(operations), second])
      await subscriptions.dispose()
      http.closeAllConnections()
      await closed
      await Promise.race([Promise.all(underWay.values()), second])
      service.close()
    },
  }
}
