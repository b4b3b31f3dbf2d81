import { createStore } from 'zustand/vanilla'

interface StickerCategory {
  name: string
  identifier: string
  thumbnailURI: string
  items: readonly { identifier: string; name: string; stickerURI: string }[]
}

/** What an editor is opened with. Tools that it does not know are passed over. */
export interface EditorSettings {
  tools: readonly string[]
  sticker?: {
    /** Whether people can add stickers of their own. */
    personalStickers: boolean
    categories: readonly StickerCategory[]
  }
  export?: { video: { format: 'video/mp4'; codec: 'hevc'; quality: number; segments: boolean } }
  composition?: { personalVideoClips: boolean; categories: readonly unknown[] }
  audio?: object
  trim?: {
    /** Whether a video has to be cut even when it is short enough. */
    forceMode: 'always' | 'ifneeded'
    /** Seconds. */
    maximumDuration?: number
  }
}

export interface EditorResult {
  /** The edited file, a new one on this device. */
  uri: string
  hasChanges: boolean
}

export interface OpenEditor {
  kind: 'photo' | 'video'
  source: string
  settings: EditorSettings
  /** Closes the editor, with nothing when the person leaves it. */
  close(result: EditorResult | null): void
}

/** The editor that the app shows at the moment. */
export const openEditor = createStore<{ editor: OpenEditor | null }>(() => ({ editor: null }))

/** There is one editor at a time. The next, such as for a long film that is shared meanwhile, opens when that is closed. */
async function open(kind: OpenEditor['kind'], source: string, settings: EditorSettings) {
  while (openEditor.getState().editor) await hasClosed()
  return new Promise<EditorResult | null>((resolve) => {
    const close = (result: EditorResult | null) => {
      if (openEditor.getState().editor?.close === close) openEditor.setState({ editor: null })
      resolve(result)
    }
    openEditor.setState({ editor: { kind, source, settings, close } })
  })
}

const hasClosed = () =>
  new Promise<void>((resolve) => {
    const stop = openEditor.subscribe(({ editor }) => {
      if (editor) return
      stop()
      resolve()
    })
  })

/** Edits a file of this device. Ends when the person does. */
export const mediaEditor = {
  editPhoto: (source: string, settings: EditorSettings) => open('photo', source, settings),
  editVideo: (source: string, settings: EditorSettings) => open('video', source, settings),
}
