/*
 * Describes a template for the app in one language, with the addresses of its pictures, music and
 * samples. showTemplate takes the caller first and gives back a function, so that a whole list can
 * be mapped with it; showField adds what each type of field needs. The fields travel as one JSON
 * string in data, not as objects.
 */
import type { Context } from '../../context.ts'
import { inLanguage } from '../../languages.ts'
import type { Template } from './catalogue.ts'
import { type Field, tracks } from './fields.ts'

type Caller = Pick<Context, 'origin' | 'storage' | 'user'>

/**
 * readEntries builds the same keys to recognise what was chosen, so both sides must go on using
 * these two functions.
 */
export const drawingKey = (shows: string) => `samples/sticker-${shows}.png`
export const trackKey = (track: string) => `samples/studio/${track}.m4a`

/** A template as the API sends it, in the language of the one who asks. */
export const showTemplate = (caller: Caller) => (template: Template) => {
  const { storage, origin, user } = caller
  /** What shows the template, once it is made. */
  const made = (ending: string) => {
    const key = `samples/studio/${template.uid}${ending}`
    // Samples may be stored later than the template is added. Until then videoUrl and the
    // screenshots are null, and the thumbnail falls back to the cover.
    return storage.has(key) ? storage.address(origin, key) : null
  }
  return {
    uid: template.uid,
    storyboard_id: template.uid,
    name: inLanguage(template.name, user.lang),
    thumbnail: made('_thumbnail.jpg') ?? storage.address(origin, `samples/${template.cover}_middle.jpg`),
    videoUrl: made('.mp4'),
    duration: template.duration,
    priceGems: template.priceGems,
    isNew: !!template.isNew,
    data: JSON.stringify(
      template.fields.map((field) => ({ ...showField(caller, field), screenShotUrl: made(`-${field.key}.jpg`) })),
    ),
  }
}

function showField({ storage, origin, user }: Caller, field: Field) {
  const say = (texts: Parameters<typeof inLanguage>[0]) => inLanguage(texts, user.lang)
  const common = { key: field.key, type: field.type, textPlaceholder: say(field.label) }
  switch (field.type) {
    case 'text':
      // A field without hint or review gets undefined here, and JSON.stringify then leaves those
      // keys out.
      return {
        ...common,
        textValidationRules: field.rules,
        inputPlaceholder: field.hint && say(field.hint),
        previewPlaceholder: field.review && say(field.review),
      }
    case 'photo':
      return { ...common, preferredOrientation: field.orientation }
    case 'color':
      // The first choice is marked with 1 and the others with 0, so the order in the catalogue
      // decides what is preselected.
      return { ...common, colors: field.colors.map((colorCode, i) => ({ colorCode, isSelected: Number(!i) })) }
    case 'photo_picker':
      return {
        ...common,
        options: field.options.map(({ shows, title }, i) => ({
          photoUrl: storage.address(origin, drawingKey(shows)),
          titlePlaceholder: say(title),
          isSelected: Number(!i),
        })),
      }
    case 'audio_picker':
      return {
        ...common,
        previewPlaceholder: say(field.review),
        options: field.tracks.map((track, i) => ({
          photoUrl: storage.address(origin, trackKey(track)),
          soundtrackName: say(tracks[track]),
          isSelected: Number(!i),
        })),
      }
    default:
      // A new type of field fails to compile here until it has a case of its own.
      return field satisfies never
  }
}
