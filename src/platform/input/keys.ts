/** Phones bring no keys with habits of their own. */
export const listenForKeys = () => {}
