/** The posts and album items that this device has had deleted. Whoever sees them go need not be told why. */
const deleted = new Set<string>()

export const isDeletedHere = (id: string) => deleted.has(id)

/**
 * To be called before the server is asked: they can leave the screen before it has answered. Gives what takes the note
 * back when the deletion fails.
 */
export function noteOwnDeletion(ids: readonly string[]) {
  for (const id of ids) deleted.add(id)
  return () => {
    for (const id of ids) deleted.delete(id)
  }
}
