import isEqual from 'fast-deep-equal'

/** No text and an empty one read the same, and nobody sees a space at the end. */
const asRead = (value: unknown) => (typeof value === 'string' ? value.trimEnd() : (value ?? ''))

/**
 * The fields that somebody else has written since they were changed here, as they are stored now. A correction may replace
 * what had been read before it, and what was sent of it without an answer: nobody loses anything by that.
 */
export function changedElsewhere<Fields extends object>(
  stored: Fields,
  changes: object,
  replaces: readonly object[],
): Partial<Fields> {
  const known = [changes, ...replaces] as Record<string, unknown>[]
  const isOthers = ([name, value]: [string, unknown]) =>
    name in changes && !known.some((form) => name in form && isEqual(asRead(form[name]), asRead(value)))
  return Object.fromEntries(Object.entries(stored).filter(isOthers)) as Partial<Fields>
}

interface StoredFile {
  file_path?: string | null
  local_path?: string | null
}

/**
 * The address of a stored photo or video. It has one on the device that it came from, and another once it has arrived:
 * the one that is known here already counts.
 */
export function photoOf(file: StoredFile | null | undefined, known: readonly { photo?: string }[] = []) {
  const addresses = [file?.file_path, file?.local_path].filter((address) => !!address) as string[]
  return addresses.find((address) => known.some(({ photo }) => photo === address)) ?? addresses[0] ?? ''
}
