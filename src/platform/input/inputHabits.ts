/** Phones bring no keys with habits of their own, and a touch ends where it began. */
export const correctInputHabits = () => {}
