declare module 'heic-decode' {
  /** Gives the pixels in red, green, blue and cover, upright. */
  export default function decode(file: {
    buffer: Uint8Array
  }): Promise<{ width: number; height: number; data: Uint8ClampedArray<ArrayBuffer> }>
}
