import 'fake-indexeddb/auto'

/** What the app's browser files expect to find when they are loaded outside of one. */
Object.assign(globalThis, {
  location: new URL('http://localhost/'),
  innerWidth: 390,
  innerHeight: 844,
  frameElement: null,
  document: { hidden: false, addEventListener() {} },
  addEventListener() {},
  removeEventListener() {},
  FileSystemFileHandle: class {
    createWritable() {}
  },
  MutationObserver: class {
    observe() {}
  },
})

/** Nobody asks for the addresses of files here. */
Object.defineProperty(navigator, 'serviceWorker', {
  value: { register: async () => ({}), ready: Promise.resolve({}), controller: {} },
  configurable: true,
})

// Node has one that works with an option alone, and warns of it in every test file.
Object.defineProperty(globalThis, 'localStorage', { value: undefined })

const kept = new Map<string, string>()
globalThis.sessionStorage = {
  getItem: (name: string) => kept.get(name) ?? null,
  setItem: (name: string, text: string) => kept.set(name, text),
  removeItem: (name: string) => kept.delete(name),
} as never

/** Node's `fetch` in the place of the browser's uploads. */
globalThis.XMLHttpRequest = class {
  upload: { onprogress?(event: object): void } = {}
  status = 0
  onload?: () => void
  onerror?: () => void
  onabort?: () => void
  private url = ''
  private method = ''
  private headers: Record<string, string> = {}
  private stop = new AbortController()

  open(method: string, url: string) {
    Object.assign(this, { method, url })
  }
  setRequestHeader(name: string, value: string) {
    this.headers[name] = value
  }
  abort() {
    this.stop.abort()
  }
  async send(body: Blob) {
    try {
      const { url, method, headers, stop } = this
      this.upload.onprogress?.({ loaded: body.size / 2, total: body.size })
      const answer = await fetch(url, { method, headers, body, signal: stop.signal })
      await answer.arrayBuffer() // only a whole answer is one
      this.status = answer.status
      this.onload?.()
    } catch {
      this.stop.signal.aborted ? this.onabort?.() : this.onerror?.()
    }
  }
} as never
