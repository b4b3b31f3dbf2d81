import 'fake-indexeddb/auto'

/** What the app's browser files expect to find when they are loaded outside of one. */
Object.assign(globalThis, {
  location: new URL('http://localhost/'),
  sessionStorage: new Map() as never,
  innerWidth: 390,
  innerHeight: 844,
})
Object.assign(globalThis.sessionStorage, { getItem: () => null, setItem() {} })
