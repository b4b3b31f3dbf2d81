import type { RootState } from './rootState'
import type { UnsavedEntries } from './types/unsaved'
import type { CardContentDraft } from './types/uploads'

type Unsaved = Pick<RootState, 'unsavedEntries' | 'unansweredDrafts'>
type Keywords = UnsavedEntries['keywords']
type Texts = Record<string, string>

/**
 * Gives what earlier versions of the app have kept the form that this one reads; whatever has it already stays as it is.
 * The version of the state stays, too: with a higher one, the earlier app would not open it, and a slow line can bring
 * that back once more.
 */
export function inPresentForm(state: Partial<RootState>): Partial<RootState> {
  return {
    ...state,
    ...presentForm(state),
    leftBehind: mapValues(state.leftBehind ?? {}, (left) => ({
      ...left,
      unsaved: left.unsaved && { ...left.unsaved, ...presentForm(left.unsaved) },
    })),
  }
}

const mapValues = <Value, Other>(record: Record<string, Value>, map: (value: Value) => Other) =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, map(value)]))

/** The oldest versions kept less. */
const presentForm = ({ unsavedEntries = {}, unansweredDrafts = {} }: Partial<Unsaved>): Unsaved => ({
  unsavedEntries: entriesInPresentForm(unsavedEntries),
  unansweredDrafts: Object.fromEntries(
    Object.entries(unansweredDrafts).map(([name, { sent, ...attempt }]) => {
      const forms = sent.map((text) => sentForm(JSON.parse(text)))
      return [nameOf(name, forms[0]), { ...attempt, sent: forms.map((form) => JSON.stringify(form)) }]
    }),
  ),
})

function entriesInPresentForm({ edit, ...entries }: Unsaved['unsavedEntries'] & { edit?: Texts }) {
  const { keywords, text, caption, card, file, selection, taken } = entries
  return {
    ...entries,
    ...(keywords && { keywords: mapValues(keywords, keywordsOf) }),
    ...(text && captionsIn(text, caption)),
    ...(card && { card: mapValues(card, (drafts) => drafts.map(withFields)) }),
    ...(selection && { taken: { ...takenPhotosIn(selection), ...taken } }),
    ...(edit && { file: { ...mapValues(edit, (photo) => ({ photo })), ...file } }),
  }
}

/** All keywords were kept, not what was changed about them. Those that were taken away are not known any more. */
const keywordsOf = ({ tagsArray, ...entry }: Keywords & { tagsArray?: string[] }): Keywords =>
  tagsArray ? { tag: entry.tag, added: tagsArray, removed: [] } : entry

const cardFields: CardContentDraft['editedItem'] = [
  ...(['caption', 'journalText', 'location', 'contentDate', 'tags'] as const),
  ...(['link', 'localPath', 'fileSize', 'originalFilename', 'deleteMedia'] as const),
]

/**
 * Of what a card held already it was kept only that something had been changed. Then every field counts. Later, its
 * keywords were kept as they had been before.
 */
const withFields = ({ tagsBefore, ...draft }: CardContentDraft & { tagsBefore?: string[] }): CardContentDraft => ({
  ...draft,
  ...(draft.editedItem && !Array.isArray(draft.editedItem) && { editedItem: cardFields }),
  ...(tagsBefore && { replaces: [{ tags: tagsBefore }] }),
})

/** Photos that were taken in the app lay among those chosen for a Timeline. Their address is their id, too. */
const takenPhotosIn = (selection: Record<string, UnsavedEntries['selection']>) =>
  Object.fromEntries(
    Object.entries(selection).flatMap(([timelineId, assets]) =>
      assets
        .filter(({ id, uri }) => id === uri)
        .map((asset) => [asset.uri, { ...asset, timelineId, isPutBack: false }]),
    ),
  )

const captionPrefix = 'caption '

/** Captions lay among the comments, and nobody knew what had stood there. */
function captionsIn(texts: Texts, captions: Record<string, UnsavedEntries['caption']> = {}) {
  const isCaption = ([name]: [string, string]) => name.startsWith(captionPrefix)
  const entries = Object.entries(texts)
  const kept = entries
    .filter(isCaption)
    .map(([name, written]) => [name.slice(captionPrefix.length), { caption: written, changed: ['caption'] }])
  return {
    text: Object.fromEntries(entries.filter((entry) => !isCaption(entry))),
    caption: { ...Object.fromEntries(kept), ...captions },
  }
}

type Form = Record<string, unknown>

/** What was sent for an album card had other names. */
function sentForm(form: Form): Form {
  if (!('cardId' in form) || 'postType' in form) return form
  const { cardId, storedId, type, text, date, file } = form
  return { cardId, cardItemId: storedId, postType: type, journalText: text, contentDate: date, link: file }
}

/** A comment was known by all that was sent. */
const nameOf = (name: string, { about, comment }: Form = {}) => (comment ? `comment ${about} ${comment}` : name)
