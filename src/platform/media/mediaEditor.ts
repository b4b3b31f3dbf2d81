import { createStore } from 'zustand/vanilla'

/** What an editor is opened with. Tools that it does not know are passed over. */
export interface EditorSettings {
  tools: readonly string[]
  sticker?: { categories: readonly unknown[] }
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

function open(kind: OpenEditor['kind'], source: string, settings: EditorSettings) {
  openEditor.getState().editor?.close(null)
  return new Promise<EditorResult | null>((resolve) => {
    const close = (result: EditorResult | null) => {
      openEditor.setState({ editor: null })
      resolve(result)
    }
    openEditor.setState({ editor: { kind, source, settings, close } })
  })
}

/** Edits a file of this device. Ends when the person does. */
export const mediaEditor = {
  editPhoto: (source: string, settings: EditorSettings) => open('photo', source, settings),
  editVideo: (source: string, settings: EditorSettings) => open('video', source, settings),
}
