/** Placeholder until the splash is drawn: as long as the real one. */
export const splashAnimation = { v: '4.8.0', fr: 30, ip: 0, op: 54, w: 434, h: 502, layers: [], assets: [] }
