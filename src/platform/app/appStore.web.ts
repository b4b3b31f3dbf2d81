/** The newest version of a page comes with its next load. */
export async function updateFromStore() {
  location.reload()
}

/** A page has no store. */
export const reviewInStore = async () => false
