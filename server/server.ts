import { createReadStream, existsSync, statSync } from 'node:fs'
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { extname, join, normalize } from 'node:path'
import { useServer } from 'graphql-ws/use/ws'
import { WebSocketServer } from 'ws'
import { accountsPath, answerAccounts } from './accounts/providerPage.ts'
import { answerDevice } from './accounts/push.ts'
import { answerOperation, bodyOf, contextOf, originOf } from './api/graphql.ts'
import { createSchema } from './api/schema.ts'
import { answerControl, createFaults } from './control.ts'
import { cdnPath, storagePath } from './media/storage.ts'
import { createService, type Mail, type Service } from './service.ts'
import { answerSitePage, isSitePage } from './site/pages.ts'
import { answerPhone } from './site/samplePhone.ts'
import { answerTranslations } from './site/translations/index.ts'

export interface ServerOptions {
  port?: number
  /** Where the data lives. Without it, nothing outlives the server. */
  folder?: string
  /** The exported browser app. */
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

const collectPath = '/collect/'
const controlPath = '/control/'
const devicePath = '/push/'
const phonePath = '/samples/'
const translationsPath = '/translations/'

const cors = {
  'access-control-allow-origin': '*',
  'access-control-allow-headers': 'authorization, content-type, x-amz-acl',
  'access-control-allow-methods': 'GET, POST, PUT',
  'access-control-expose-headers': 'date',
  'access-control-max-age': '86400',
}

export async function startServer({ port = 0, folder, app, control, onMail }: ServerOptions): Promise<RunningServer> {
  const service = createService(folder, onMail)
  const schema = createSchema()
  const faults = createFaults()

  const answer = async (request: IncomingMessage, response: ServerResponse) => {
    const url = new URL(request.url ?? '/', originOf(request))
    const path = url.pathname
    for (const [name, value] of Object.entries(cors)) response.setHeader(name, value)

    if (request.method === 'OPTIONS') return response.writeHead(204).end()
    if (path === '/gql') return answerOperation(request, response, schema, service, faults)
    if (path.startsWith(storagePath) && request.method === 'PUT') {
      const fault = await faults.next('PUT')
      if (fault?.status) return response.writeHead(fault.status).end()
      if (fault?.message) return response.destroy()
      if (fault?.drop) response.end = () => response.destroy()
      return service.storage.write(request, response, url)
    }
    for (const prefix of [storagePath, cdnPath]) {
      if (path.startsWith(prefix)) return service.storage.read(request, response, path.slice(prefix.length))
    }
    if (path.startsWith(collectPath)) {
      const content = JSON.parse(await bodyOf(request))
      service.collected.push({ kind: path.slice(collectPath.length), time: new Date().toISOString(), content })
      return response.writeHead(204).end()
    }
    if (path.startsWith(devicePath)) return answerDevice(request, response, service, path.slice(devicePath.length))
    if (path.startsWith(phonePath)) return answerPhone(request, response, path.slice(phonePath.length))
    if (path.startsWith(accountsPath)) return answerAccounts(request, response, url)
    if (path.startsWith(translationsPath)) return answerTranslations(response, path.slice(translationsPath.length))
    if (control && path.startsWith(controlPath)) {
      return answerControl(request, response, path.slice(controlPath.length), service, faults)
    }
    if (isSitePage(path)) return answerSitePage(response, path)
    if (app) return sendApp(response, app, path)
    response.writeHead(404).end()
  }

  const http = createServer((request, response) => {
    answer(request, response).catch((error) => {
      if (!(error instanceof SyntaxError)) console.error(error)
      if (response.headersSent) response.destroy()
      else response.writeHead(error instanceof SyntaxError ? 400 : 500).end()
    })
  })

  const sockets = new WebSocketServer({ server: http, path: '/wsgql' })
  const subscriptions = useServer(
    {
      schema,
      context: ({ connectionParams, extra }) =>
        contextOf(service, originOf(extra.request), String(connectionParams?.authorization ?? '')),
    },
    sockets,
  )

  await new Promise<void>((resolve, reject) => http.once('error', reject).listen(port, resolve))

  return {
    url: `http://localhost:${(http.address() as AddressInfo).port}`,
    service,
    async close() {
      await subscriptions.dispose()
      http.closeAllConnections()
      await new Promise((resolve) => http.close(resolve))
      service.close()
    },
  }
}

const appTypes: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css',
  '.json': 'application/json',
  '.png': 'image/png',
  '.ico': 'image/x-icon',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.webp': 'image/webp',
  '.mp3': 'audio/mpeg',
  '.wav': 'audio/wav',
}

/** A file of the exported app, or its page for every address that is a place inside the app. */
function sendApp(response: ServerResponse, folder: string, path: string) {
  const asked = join(folder, normalize(decodeURIComponent(path)))
  const isFile = asked.startsWith(folder) && existsSync(asked) && statSync(asked).isFile()
  if (!isFile && extname(path)) return response.writeHead(404).end()
  const file = isFile ? asked : join(folder, 'index.html')
  const isLasting = path.startsWith('/_expo/') || path.startsWith('/assets/')
  response.writeHead(200, {
    'content-type': appTypes[extname(file)] ?? 'application/octet-stream',
    'cache-control': isLasting ? 'public, max-age=31536000, immutable' : 'no-cache',
  })
  createReadStream(file).pipe(response)
}
