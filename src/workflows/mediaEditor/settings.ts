import type { EditorSettings } from '@/platform/media/mediaEditor'
import type { StickerCategory } from '@/store'

const tools = [
  'transform',
  'sticker',
  'adjustment',
  'brush',
  'composition',
  'filter',
  'focus',
  'frame',
  'overlay',
  'text',
  'textdesign',
  'trim',
]

/** What the photo editor is asked for. */
const configurationImage = {
  tools,
  sticker: { personalStickers: false, categories: [] },
} as const satisfies EditorSettings

/** What the video editor is asked for. */
const configurationVideo = {
  export: { video: { format: 'video/mp4', codec: 'hevc', quality: 0.7, segments: false } },
  tools,
  sticker: { personalStickers: false, categories: [] },
  composition: { personalVideoClips: false, categories: [] },
  audio: {},
  trim: { maximumDuration: 60, forceMode: 'always' },
} as const satisfies EditorSettings

interface Opening {
  isPhoto: boolean
  stickers: StickerCategory[]
  /** Leaves the length of a video to the person. */
  skipVideoTrim?: boolean
}

/** A copy for one opening, with the stickers of the service. */
export function settingsFor({ isPhoto, stickers, skipVideoTrim }: Opening): EditorSettings {
  const settings: EditorSettings = structuredClone(isPhoto ? configurationImage : configurationVideo)
  settings.sticker = { personalStickers: false, categories: stickers }
  if (!isPhoto && skipVideoTrim) settings.trim = { forceMode: 'ifneeded' }
  return settings
}
