import type {
  AlbumCardRecord,
  AlbumEntry,
  AlbumRecord,
  AlbumTree,
  CardContentItem,
  RecentlyAddedEntry,
  RootState,
} from '@/store'
import { groupBy } from '../groupBy'

/** The kinds of albums, which are also the names of the maps that can hold them. */
export const MOMENTS = ['brisvale', 'custom'] as const

type ByTimeline<T> = Record<string, T[]>
type ArrivedAlbum = AlbumRecord & { albumCards: AlbumCardRecord[] }

/** A page of a full load. */
export interface AlbumPage {
  data: ByTimeline<ArrivedAlbum>
  recentlyAdded: ByTimeline<RecentlyAddedEntry>
  itemCount: number
}

export interface ContentPage {
  data: ByTimeline<CardContentItem>
  itemCount: number
}

/** What changed since the last time, deleted records included. */
export interface AlbumChanges {
  albumUpdates: { timelines: ByTimeline<ArrivedAlbum>; itemCount: number }
  albumContentUpdates: { timelines: ByTimeline<CardContentItem>; itemCount: number }
  recentlyAdded: ByTimeline<RecentlyAddedEntry> | null
  dirtyModifiedTimestamp?: string | null
}

const ownNames = new Map([
  ['uid', 'id'],
  ['albumUid', 'albumId'],
  ['userUid', 'userId'],
  ['publisherUid', 'publisherId'],
])

/** The server's data under the names that the app has for its ids. */
export function formatAlbumData(data: unknown): any {
  if (Array.isArray(data)) return data.map(formatAlbumData)
  if (!data || typeof data !== 'object') return data
  const record: Record<string, unknown> = {}
  // Far faster than a list of entries, for the thousands of records of a full load.
  for (const name in data) record[ownNames.get(name) ?? name] = formatAlbumData((data as typeof record)[name])
  return record
}

/** Folds a page of albums into a tree that nobody holds yet. */
export function convertAlbumData(tree: AlbumTree, { data, recentlyAdded }: AlbumPage) {
  for (const [timelineId, albums] of Object.entries(data)) {
    const entry = entryIn(tree, timelineId, { brisvale: {}, recentlyAdded: [] })
    entry.recentlyAdded = recentlyAdded[timelineId] ?? []
    for (const { albumCards, ...metadata } of albums) {
      const items = Object.fromEntries(albumCards.map((card) => [card.id, { metadata: card, cardContent: {} }]))
      entry.brisvale[metadata.id] = { metadata, albumCards: { items } }
    }
  }
}

/** Folds a page of content into it. What its album or card is called may come later. */
export function convertContentData(tree: AlbumTree, data: ContentPage['data']) {
  for (const [timelineId, items] of Object.entries(data)) {
    const { brisvale } = entryIn(tree, timelineId, { brisvale: {}, recentlyAdded: [] })
    for (const item of items) {
      const album = entryIn(brisvale, item.albumId, { albumCards: { items: {} } })
      entryIn(album.albumCards.items, item.albumCardUid, { cardContent: {} }).cardContent[item.id] = item
    }
  }
}

function entryIn<T>(map: Record<string, T>, name: string, fresh: NoInfer<T>): T {
  map[name] ??= fresh
  return map[name]
}

/** Joins a further page of changes to the earlier ones. */
export function convertChunkedAlbumData(changes: AlbumChanges, page: AlbumChanges) {
  append(changes.albumUpdates.timelines, page.albumUpdates.timelines)
  append(changes.albumContentUpdates.timelines, page.albumContentUpdates.timelines)
}

function append<T>(lists: ByTimeline<T>, more: ByTimeline<T>) {
  for (const [timelineId, list] of Object.entries(more)) lists[timelineId] = [...(lists[timelineId] ?? []), ...list]
}

/**
 * The tree with the changes in it. Whatever they do not touch stays the same object. A Timeline that was never loaded
 * is left out, because a part of its albums would pass for all of them.
 */
export function withChanges(tree: AlbumTree, changes: AlbumChanges, ownTimelines: ReadonlySet<string>): AlbumTree {
  const { albumUpdates, albumContentUpdates, recentlyAdded } = changes
  const changed = { ...tree }
  for (const timelineId of changedTimelines(changes)) {
    const entry = tree[timelineId]
    if (!entry) continue
    const albums = groupBy(albumUpdates.timelines[timelineId] ?? [], ({ id }) => id)
    const contents = groupBy(albumContentUpdates.timelines[timelineId] ?? [], ({ albumId }) => albumId)
    const brisvale = { ...entry.brisvale }
    for (const id of new Set([...albums.keys(), ...contents.keys()])) {
      const album = changeAlbum(brisvale[id], albums.get(id) ?? [], contents.get(id) ?? [])
      const isSeen = album?.metadata?.isPublic || ownTimelines.has(timelineId) || !albums.has(id)
      if (album && isSeen) brisvale[id] = album
      else delete brisvale[id]
    }
    changed[timelineId] = { ...entry, brisvale, recentlyAdded: recentlyAdded?.[timelineId] ?? [] }
  }
  return keepEqual(tree, changed)
}

/** The tree without the Timelines whose albums are closed to the user. */
export function withReadable(tree: AlbumTree | null, permissions: RootState['permissions']): AlbumTree | null {
  const isClosed = (timelineId: string) => permissions?.[timelineId]?.includes('read_album') === false
  if (!tree || !Object.keys(tree).some(isClosed)) return tree
  return Object.fromEntries(Object.entries(tree).filter(([timelineId]) => !isClosed(timelineId)))
}

export const changedTimelines = ({ albumUpdates, albumContentUpdates, recentlyAdded }: AlbumChanges) =>
  new Set([albumUpdates.timelines, albumContentUpdates.timelines, recentlyAdded ?? {}].flatMap(Object.keys))

/** An album with what arrived for it, or nothing once it is deleted. */
function changeAlbum(
  known: AlbumEntry | undefined,
  records: ArrivedAlbum[],
  contents: CardContentItem[],
): AlbumEntry | undefined {
  if (!known && !records.length) return undefined
  let metadata = known?.metadata
  const items = { ...known?.albumCards.items }

  for (const { albumCards, ...record } of records) {
    metadata = { ...metadata, ...record }
    for (const arrived of albumCards) {
      const card = items[arrived.id] ?? { cardContent: {} }
      const cardMetadata = { ...card.metadata, ...arrived }
      if (isDeleted(cardMetadata)) delete items[arrived.id]
      else items[arrived.id] = { ...card, metadata: cardMetadata }
    }
  }
  for (const item of contents) {
    const card = items[item.albumCardUid]
    if (!card) continue // it was deleted, or comes with the next changes
    const cardContent = { ...card.cardContent }
    const content = merged(cardContent[item.id], item)
    if (isDeleted(content)) delete cardContent[item.id]
    else cardContent[item.id] = content
    if (card.metadata || Object.keys(cardContent).length) items[item.albumCardUid] = { ...card, cardContent }
    else delete items[item.albumCardUid]
  }
  return metadata && isDeleted(metadata) ? undefined : { ...known, metadata, albumCards: { items } }
}

const isDeleted = ({ deleted_at }: { deleted_at?: string | null }) => deleted_at !== null

const isRecord = (value: unknown): value is Record<string, unknown> =>
  !!value && typeof value === 'object' && !Array.isArray(value)

/** Records are merged field by field, so that what a change does not name stays. Lists are taken whole. */
function merged<T>(known: T | undefined, arrived: T): T {
  if (!isRecord(known) || !isRecord(arrived)) return arrived
  const fields = Object.entries(arrived).map(([name, value]) => [name, merged(known[name], value)])
  return { ...known, ...Object.fromEntries(fields) } as T
}

/**
 * A value that has just been made, but with every part that is equal to a known one replaced by that. Whoever holds
 * such a part, a screen or the storage, then has nothing to do.
 */
export function keepEqual<T>(known: unknown, made: T): T {
  if (known === made || !known || !made || typeof known !== 'object' || typeof made !== 'object') return made
  const names = Object.keys(made) as (keyof T)[]
  let isEqual = Array.isArray(known) === Array.isArray(made) && names.length === Object.keys(known).length
  for (const name of names) {
    const part = (known as T)[name]
    made[name] = keepEqual(part, made[name])
    isEqual &&= Object.is(part, made[name])
  }
  return isEqual ? (known as T) : made
}
