/*
 * Turns a submitted form into the entries of a film, or throws a Refusal. readEntries first turns
 * away keys that the template lacks, then has readField check the fields in the template's order,
 * so the first bad one decides the message. What the app sends as an address is translated on the
 * way: a photo becomes its id, a drawing or track its name.
 */
import { ERROR_MESSAGE, Refusal } from '../../api/refusal.ts'
import type { Context } from '../../context.ts'
import { canBeWritten } from '../film/letters.ts'
import type { Template } from './catalogue.ts'
import type { Field, TextRules } from './fields.ts'
import { drawingKey, trackKey } from './show.ts'

/** What a film is made with: a text, a colour, the name of a drawing or a track, or the id of a photo, by field. */
export type Entries = Record<string, string>

/** Accepts from a form only what its template offers, and photos that the user may take. */
export function readEntries(
  context: Context,
  template: Template,
  form: ReadonlyMap<string, string | null | undefined>,
  photoAt: (address: string) => string | undefined,
): Entries {
  const unknown = [...form.keys()].filter((key) => !template.fields.some((field) => field.key === key))
  if (unknown.length) throw new Refusal(`The template has no field ${unknown[0]}`)
  const entries = template.fields.map((field) => {
    // A key that is missing, null or holds nothing but spaces counts as empty from here on.
    const entered = form.get(field.key)?.trim() ?? ''
    return [field.key, readField(context, field, entered, photoAt)] as const
  })
  // Only an optional text can still be empty here, as readField throws for the other types. Its
  // key is left out altogether.
  return Object.fromEntries(entries.filter(([, value]) => value))
}

function readField(
  { storage }: Context,
  field: Field,
  entered: string,
  photoAt: (address: string) => string | undefined,
): string {
  if (field.type === 'text') {
    if (!isValid(entered, field.rules)) throw new Refusal(`${field.key} is not filled in correctly`)
    if (!canBeWritten(entered)) throw new Refusal(`${ERROR_MESSAGE.UNKNOWN_LETTERS} ${field.key}`)
    return entered
  }
  if (!entered) throw new Refusal(`${field.key} is not filled in`)
  if (field.type === 'photo') {
    const photo = photoAt(entered)
    if (!photo) throw new Refusal(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
    return photo
  }
  // Drawings and tracks come back as the addresses that showField sent, so they are compared by
  // storage key. A colour is compared as it was entered.
  const key = storage.keyOf(entered)
  const offered =
    field.type === 'color'
      ? field.colors.find((each) => each === entered)
      : field.type === 'audio_picker'
        ? field.tracks.find((track) => trackKey(track) === key)
        : field.options.find(({ shows }) => drawingKey(shows) === key)?.shows
  if (!offered) throw new Refusal(`${field.key} is not one of those offered`)
  return offered
}

function isValid(text: string, { isRequired, min = 0, max = 1000, keyboardType, multiLines }: TextRules) {
  if (!text) return !isRequired
  // Arabic-Indic digits count too. Three digits are the limit here even where max allows more.
  if (keyboardType === 'numeric' && !/^[\d\u0660-\u0669]{1,3}$/.test(text)) return false
  if (!multiLines && text.includes('\n')) return false
  return text.length >= min && text.length <= max
}
