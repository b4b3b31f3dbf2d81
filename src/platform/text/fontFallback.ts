/** A phone finds letters that a font lacks by itself. */
export const withFallback = (family: string) => family
