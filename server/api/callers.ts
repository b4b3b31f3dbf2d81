import type { IncomingMessage } from 'node:http'
import { isIP } from 'node:net'
import { hostname as computerName, networkInterfaces } from 'node:os'

/** The address under which a caller reaches the server. */
export const originOf = (request: IncomingMessage) => `http://${request.headers.host}`

const isLoopback = (host: string) => ['localhost', '127.0.0.1', '[::1]'].includes(host)

const isComputerName = (host: string) => host === 'localhost' || host === computerName().toLowerCase()

const withoutBrackets = (host: string) => host.replace(/[[\]]/g, '')

/**
 * Where links in mails lead. Callers name any host they like, and a mail goes to somebody else: so it has to be an
 * address of this machine.
 */
export function ownOrigin(request: IncomingMessage) {
  const { hostname } = new URL(originOf(request))
  const addresses = Object.values(networkInterfaces()).flatMap((each) => each?.map(({ address }) => address) ?? [])
  const isOwn = isComputerName(hostname) || addresses.includes(withoutBrackets(hostname))
  return isOwn ? originOf(request) : `http://localhost:${request.socket.localPort}`
}

/**
 * Whether the caller uses a name that leads nowhere but here. The owner of any web site can have its name lead to this
 * machine, and browsers then take its pages for the server's own.
 */
export function usesOwnName(request: IncomingMessage) {
  const hostname = URL.parse(originOf(request))?.hostname ?? ''
  return isComputerName(hostname) || isIP(withoutBrackets(hostname)) > 0
}

/**
 * Whether no page of another web site is asking: only the server's own, or one that somebody develops on their machine.
 * Hosts are compared, not schemes: a phone names the server's address as the origin of its open line.
 */
export function isFromOwnPage({ headers }: IncomingMessage) {
  if (!headers.origin) return true // no browser leaves it out where a page could read the answer
  const page = URL.parse(headers.origin)
  if (!page) return false
  return isLoopback(page.hostname) || page.host === URL.parse(`${page.protocol}//${headers.host}`)?.host
}
