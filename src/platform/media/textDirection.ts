/** Whether a text begins with a letter that is written from right to left. */
export const isRightToLeft = (text: string) => /^\P{L}*[\u0590-\u08FF]/u.test(text)
