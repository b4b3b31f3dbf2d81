/**
 * Types for the two modules that the HEIC worker joins: one starts the engine, the other decodes
 * with it.
 */
declare module 'libheif-js/libheif-wasm/libheif.js' {
  interface Engine {
    ready: Promise<unknown>
  }
  export default function start(options: { locateFile: () => string }): Engine
}

declare module 'heic-decode/lib.js' {
  import type decode from 'heic-decode'
  import type { Engine } from 'libheif-js/libheif-wasm/libheif.js'
  export default function decoder(engine: Engine): { one: typeof decode }
}
