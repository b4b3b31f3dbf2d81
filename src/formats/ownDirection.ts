/** What somebody wrote runs as its own letters do, also after a name in other ones. Each line is set by itself. */
export const inOwnDirection = (text: string) => text.replace(/.+/g, '\u2068$&\u2069')
