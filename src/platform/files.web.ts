import { commonPhoto } from './browser/commonPhoto'
import type { files as phoneFiles } from './files'

const prefix = '/device/'

const nameOf = (address: string) =>
  address.startsWith(prefix) ? decodeURIComponent(address.slice(prefix.length)) : undefined

const { storage, serviceWorker } = navigator
const folder = async () => (await storage.getDirectory()).getDirectoryHandle('files', { create: true })

/** The addresses of kept files are answered by a service worker, which has to be there before a picture asks. */
let worker = startWorker()
worker.catch(() => {}) // whoever keeps a file hears of it

async function startWorker() {
  const registration = await serviceWorker?.register('/device.sw.js')
  if (!registration) throw new Error('This browser allows no service worker')
  const { active } = await serviceWorker.ready
  if (serviceWorker.controller) return
  await new Promise((resolve) => {
    serviceWorker.addEventListener('controllerchange', resolve, { once: true })
    active?.postMessage('claim') // a forced reload leaves the page without its worker
  })
}

async function read(address: string): Promise<Blob> {
  const name = nameOf(address)
  if (name) return (await (await folder()).getFileHandle(name)).getFile()
  if (!address) throw new Error('No address') // it would name this very page
  const response = await fetch(address)
  if (!response.ok) throw new Error(`${response.status} for ${address.split('?')[0]}`)
  return response.blob()
}

/** Writes a content to the private file system of the page, where it survives a reload. Gives its address. */
export async function keepContent(content: Blob, name: string): Promise<string> {
  if (!(await serviceWorker?.getRegistration())) worker = startWorker() // it goes when somebody clears the browser's data
  await worker
  const file = await (await folder()).getFileHandle(name, { create: true })
  const writing = await file.createWritable()
  await writing.write(content)
  await writing.close()
  return prefix + encodeURIComponent(name)
}

export const files: typeof phoneFiles = {
  isOnDevice: (address) => !/^https?:/i.test(address),

  currentAddress: (address) => address,

  keep: async (source, name) => keepContent(await read(source), name),

  keepPhoto: async (source, name) => keepContent(await commonPhoto(await read(source)), name),

  keepBytes: (content, name) => keepContent(new Blob([content as Uint8Array<ArrayBuffer>]), name),

  async info(address) {
    try {
      const file = await read(address)
      return { size: file.size, modified: 'lastModified' in file ? Number(file.lastModified) : Date.now() }
    } catch {
      return undefined
    }
  },

  read,

  async remove(address) {
    const name = nameOf(address)
    if (name) await (await folder()).removeEntry(name).catch(() => {})
  },

  async removeOthers(isNeeded) {
    const kept = await folder()
    const names = await Array.fromAsync(kept.keys())
    for (const name of names) if (!isNeeded(encodeURIComponent(name))) await kept.removeEntry(name)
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
