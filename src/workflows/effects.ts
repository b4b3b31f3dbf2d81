/** Answers from the store that several features ask for. */
export const effects = {}
