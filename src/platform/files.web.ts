import { commonPhoto } from './browser/commonPhoto'
import { fileDatabase } from './browser/fileDatabase'
import { startWorker } from './browser/worker'
import type { files as phoneFiles } from './files'
import { isOnDevice } from './isOnDevice'

const prefix = '/device/'

export const addressOf = (name: string) => prefix + encodeURIComponent(name)
const nameOf = (address: string) =>
  address.startsWith(prefix) ? decodeURIComponent(address.slice(prefix.length)) : undefined

const { storage } = navigator

startWorker().catch(() => {}) // there is none in some private windows and without encryption

/** What was given to elements of the page. */
const given = new Map<Element, string>()

/**
 * Where no worker answers the address of a kept file, the picture or film that asks for it fails. It is given the content
 * itself then, and hears of no failure.
 */
addEventListener(
  'error',
  async (event: Event) => {
    const { target } = event
    if (!(target instanceof HTMLImageElement || target instanceof HTMLMediaElement)) return
    const address = target.getAttribute('src') ?? ''
    if (!nameOf(address) || !event.isTrusted) return
    event.stopImmediatePropagation()
    if (target instanceof HTMLImageElement) {
      target.style.visibility = 'hidden' // else the browser draws its sign for a broken picture meanwhile
      target.addEventListener('load', () => target.style.removeProperty('visibility'), { once: true })
    }
    const content = await read(address).catch(() => undefined)
    if (target.getAttribute('src') !== address) return // it shows something else by now
    const isFilmAsPicture = target instanceof HTMLImageElement && content?.type.startsWith('video/')
    if (!content || isFilmAsPicture) return target.dispatchEvent(new Event('error'))

    for (const [element, uri] of given) {
      if (element !== target && element.isConnected) continue
      URL.revokeObjectURL(uri)
      given.delete(element)
    }
    const wasStarted = target instanceof HTMLMediaElement && !target.paused
    target.src = URL.createObjectURL(content)
    given.set(target, target.src)
    if (wasStarted) target.play().catch(() => {}) // the browser wants a tap first
  },
  { capture: true },
)

/**
 * The folder of the page, where a film lies on the disk as a whole. There is none in some private windows or without
 * encryption, and not every browser writes to it: there the database keeps the files.
 */
async function openFolder() {
  if (!globalThis.FileSystemFileHandle || !('createWritable' in FileSystemFileHandle.prototype)) return undefined
  const root = await storage.getDirectory().catch(() => undefined)
  return root?.getDirectoryHandle('files', { create: true })
}

async function findInFolder(name: string) {
  const handle = await (await openFolder())?.getFileHandle(name).catch(() => undefined)
  const file = await handle?.getFile()
  return file?.size ? file : undefined // a browser that could not write has left an empty one
}

async function read(address: string): Promise<Blob> {
  const name = nameOf(address)
  if (name) return (await findInFolder(name)) ?? fileDatabase.read(name)
  if (!address) throw new Error('No address') // it would name this very page
  const response = await fetch(address)
  if (!response.ok) throw new Error(`${response.status} for ${address.split('?')[0]}`)
  return response.blob()
}

/** Writes a content to where it survives a reload. Gives its address. Fails where the browser has no room, or keeps nothing. */
export async function writeContent(content: Blob, name: string): Promise<string> {
  const folder = await openFolder()
  if (folder) {
    const writing = await (await folder.getFileHandle(name, { create: true })).createWritable()
    await writing.write(content)
    await writing.close()
    await fileDatabase.remove(name)
  } else {
    await fileDatabase.write(name, content)
  }
  return addressOf(name)
}

/**
 * The same for what may exist nowhere else, such as a recording: where it can't be written it stays in the memory of the
 * page, from where it can be sent.
 */
export const keepContent = (content: Blob, name: string) =>
  writeContent(content, name).catch(() => URL.createObjectURL(content))

export const files: typeof phoneFiles = {
  isOnDevice,

  currentAddress: (address) => address,

  setCopies() {},

  async readable(address) {
    if (!nameOf(address)) return { uri: address, release() {} }
    const uri = URL.createObjectURL(await read(address))
    return { uri, release: () => URL.revokeObjectURL(uri) }
  },

  keep: async (source, name) => keepContent(await read(source), name),

  keepPhoto: async (source, name) => keepContent(await commonPhoto(await read(source)), name),

  keepBytes: (content, name) => keepContent(new Blob([content as Uint8Array<ArrayBuffer>]), name),

  async info(address) {
    try {
      const name = nameOf(address)
      const file = name ? ((await findInFolder(name)) ?? (await fileDatabase.info(name))) : await read(address)
      if (!file) return undefined
      return { size: file.size, modified: 'lastModified' in file ? Number(file.lastModified) : Date.now() }
    } catch {
      return undefined
    }
  },

  read,

  async remove(address) {
    const name = nameOf(address)
    if (!name) return
    await (await openFolder())?.removeEntry(name).catch(() => {})
    await fileDatabase.remove(name)
  },

  async removeOthers(isNeeded) {
    const isNeededFile = (name: string) => isNeeded(encodeURIComponent(name))
    const folder = await openFolder()
    const names = folder ? await Array.fromAsync(folder.keys()) : []
    for (const name of names) if (!isNeededFile(name)) await folder?.removeEntry(name)
    await fileDatabase.removeOthers(isNeededFile)
  },

  async upload(address, url, { headers, onProgress, signal }) {
    const content = await read(address).catch(() => {
      throw new Error('Error file not exist')
    })
    return new Promise((resolve, reject) => {
      const request = new XMLHttpRequest() // `fetch` tells nothing while it sends
      request.open('PUT', url)
      for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
      request.upload.onprogress = ({ loaded, total }) => onProgress?.(loaded, total)
      request.onload = () => resolve({ status: request.status })
      request.onerror = () => reject(new Error('Network request failed'))
      request.onabort = request.onerror
      signal?.addEventListener('abort', () => request.abort())
      request.send(content)
    })
  },
}
