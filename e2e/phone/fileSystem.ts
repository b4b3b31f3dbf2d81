import fs from 'node:fs'
import { basename, dirname, join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { fileURLToPath, pathToFileURL } from 'node:url'

/** The files of a phone, with the ways of expo-file-system on Android. What it does later, this does later, too. */

const root = fs.mkdtempSync(join((globalThis as unknown as { phonesFolder: string }).phonesFolder, 'phone-'))
/** Where other apps put their photos. */
export const camera = join(root, 'DCIM')

/** Whether the phone has no room left. */
export const disk = { isFull: false }

class Entry {
  path: string
  constructor(...parts: (string | Entry)[]) {
    const [first, ...rest] = parts.map((part) => (part instanceof Entry ? part.path : part))
    // An address that is no file's is refused, as by an iPhone: FileSystemFile.validatePath.
    this.path = join(first?.startsWith('/') ? first : fileURLToPath(new URL(first ?? '')), ...(rest as string[]))
  }
  get uri() {
    return pathToFileURL(this.path).href
  }
  get name() {
    return basename(this.path)
  }
  get exists() {
    return fs.existsSync(this.path)
  }
  get modificationTime() {
    return this.exists ? fs.statSync(this.path).mtimeMs : null
  }
  delete() {
    fs.rmSync(this.path, { recursive: true })
  }
}

export class Directory extends Entry {
  create() {
    fs.mkdirSync(this.path, { recursive: true })
  }
  list() {
    return fs.readdirSync(this.path).map((name) => new File(this.path, name))
  }
}

export class File extends Entry {
  get parentDirectory() {
    return new Directory(dirname(this.path))
  }
  get size() {
    return this.exists ? fs.statSync(this.path).size : 0
  }
  /** None for "Größe.jpg" or "IMG_1~2.jpg": JavaFile.kt asks for a name as in web addresses. */
  get type() {
    const [, ending = ''] = /^[\w.\-()%]+\.(\w+)$/.exec(this.name) ?? []
    return { jpg: 'image/jpeg', png: 'image/png', mp4: 'video/mp4' }[ending] ?? null
  }
  info() {
    return { exists: this.exists, size: this.size, modificationTime: this.modificationTime }
  }
  create({ overwrite = false } = {}) {
    if (this.exists && !overwrite) throw new Error('it already exists')
    this.parentDirectory.create()
    fs.writeFileSync(this.path, '')
  }
  /** An AsyncFunction since this version: FileSystemModule.kt. Its result counts only once it is awaited. */
  async write(content: Uint8Array) {
    await wait(50)
    if (disk.isFull) throw new Error('ENOSPC')
    fs.writeFileSync(this.path, content)
  }
  async copy(target: File, { overwrite = false } = {}) {
    await wait(1)
    if (target.exists && !overwrite) throw new Error('Destination already exists')
    if (disk.isFull) throw new Error('ENOSPC')
    fs.copyFileSync(this.path, target.path)
  }
  async move(target: File) {
    fs.renameSync(this.path, target.path)
    this.path = target.path
  }
  open() {
    const content = fs.openSync(this.path, 'r')
    return {
      readBytesSync(length: number) {
        const bytes = new Uint8Array(length)
        return bytes.subarray(0, fs.readSync(content, bytes))
      },
      close: () => fs.closeSync(content),
    }
  }
  async upload(url: string, { httpMethod: method = 'POST', headers = {} }) {
    return fetch(url, { method, headers, body: fs.readFileSync(this.path) })
  }
  static async downloadFileAsync(url: string, target: File) {
    const answer = await fetch(url)
    if (!answer.ok) throw new Error(`UnableToDownload ${answer.status}`)
    fs.writeFileSync(target.path, new Uint8Array(await answer.arrayBuffer()))
    return target
  }
}

export const Paths = {
  document: new Directory(root, 'files'),
  cache: new Directory(root, 'cache'),
  get availableDiskSpace() {
    return disk.isFull ? 0 : 1e12
  },
}
export const FileMode = { ReadOnly: 'r' }
export const UploadType = { BINARY_CONTENT: 0 }

for (const folder of [camera, Paths.document.path, Paths.cache.path]) fs.mkdirSync(folder)
