/**
 * Cuts a value into records that are kept one by one, so that a change writes only what it touched. A map or a
 * list that is cut leaves an index under its own name; its entries lie below it, each under theirs.
 */
export interface Part {
  /** What the record holds, compared by reference. */
  content: readonly unknown[]
  text(): string
}

const indexMark = '\0'

export function split(name: string, value: unknown, depth = 0, parts = new Map<string, Part>()) {
  if (!depth || !value || typeof value !== 'object') {
    return parts.set(name, { content: [value], text: () => JSON.stringify(value ?? null) })
  }
  const isList = Array.isArray(value)
  const entries: [string, unknown][] = isList ? pieces(value) : Object.entries(value)
  const names = entries.map(([entry]) => entry)
  parts.set(name, { content: [isList, ...names], text: () => indexMark + JSON.stringify({ isList, names }) })
  for (const [entry, child] of entries) {
    if (isList) parts.set(`${name}/${entry}`, { content: child as unknown[], text: () => JSON.stringify(child) })
    else split(`${name}/${entry}`, child, depth - 1, parts)
  }
  return parts
}

export const isSamePart = (a: Part | undefined, b: Part) =>
  a?.content.length === b.content.length && a.content.every((item, i) => item === b.content[i])

/** The value as it was before it was cut, or `undefined`. Throws when a record is missing or damaged. */
export function join(name: string, read: (name: string) => string | undefined): unknown {
  const text = read(name)
  if (!text?.startsWith(indexMark)) return text && JSON.parse(text)
  const { isList, names } = JSON.parse(text.slice(1)) as { isList: boolean; names: string[] }
  const values = names.map((entry) => {
    const value = join(`${name}/${entry}`, read)
    if (value === undefined) throw new Error(`A record of ${name} is missing`)
    return value
  })
  return isList ? values.flat() : Object.fromEntries(names.map((entry, i) => [entry, values[i]]))
}

/**
 * A list in pieces of some thirty items. The ids themselves say where a piece begins, so that an item that comes
 * or goes changes only its own piece.
 */
function pieces(list: { id?: string }[]) {
  const known = cutLists.get(list)
  if (known) return known
  const all = new Map<string, unknown[]>()
  let piece: unknown[] | undefined
  for (const item of list) {
    const id = item.id ?? ''
    if (!piece || (startsPiece(id) && !all.has(id))) {
      piece = []
      all.set(id, piece)
    }
    piece.push(item)
  }
  const cut = [...all]
  cutLists.set(list, cut)
  return cut
}

/** Lists are never changed in place, so that each has to be cut only once. */
const cutLists = new WeakMap<object, [string, unknown[]][]>()

/** True for about one id in thirty. */
const startsPiece = (id: string) => (id.charCodeAt(id.length - 1) + 3 * id.charCodeAt(id.length - 2)) % 32 === 0
