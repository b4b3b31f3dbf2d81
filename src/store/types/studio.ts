/** One template of the Studio's catalogue, from which a video is made. */
export interface StudioTemplate {
  uid: string
  storyboard_id: string
  name: string | null
  thumbnail: string
  videoUrl?: string | null
  /** 0 is free. */
  priceGems: number
  isNew: boolean | number
  duration: string | number | null
  items: TemplateItem[]
}

/** One field of a template's form. */
export interface TemplateItem {
  /** The value is sent under this name. */
  key: string
  type: 'text' | 'photo' | 'photo_picker' | 'color' | 'audio_picker'
  /** The number shown beside the field. */
  step?: number
  textValidationRules?: {
    isRequired?: boolean
    min?: number
    max?: number
    keyboardType?: string
    multiLines?: boolean
  }
  textPlaceholder?: string
  inputPlaceholder?: string
  previewPlaceholder?: string
  screenShotUrl?: string | null
  preferredOrientation?: string
  colors?: { colorCode: string; isSelected?: number }[]
  options?: { photoUrl: string; isSelected?: number; titlePlaceholder?: string; soundtrackName?: string }[]
  /** The photo proposed for a field of type "photo". */
  initialData?: AccountPhoto
}

/** A photo of one of the user's own Timelines. */
export interface AccountPhoto {
  uid: string
  file_path: string
  createdAt: string
  date?: string
}

/** A video made from a template, or still being made. */
export interface StudioVideo {
  uid: string
  accountUid: string
  title: string | null
  subjectName: string | null
  status: string
  /** Empty until the video is ready. */
  videoUrl: string | null
  thumbnailUrl: string | null
  animatedThumbnailUrl: string | null
  duration: string | number | null
  isSeen: number
  isSurpriseVideo: boolean | number
}
