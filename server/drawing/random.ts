/** Chance that falls the same way every time. */
export interface Random {
  (): number
  between(low: number, high: number): number
  /**
   * An empty list yields undefined, whatever the type says.
   */
  pick<T>(choices: readonly T[]): T
}

export function randomOf(seed: string): Random {
  // The seed's letters are folded into this one number, which each call then moves on, so equal
  // seeds give equal sequences.
  let state = 2166136261
  for (const letter of seed) state = Math.imul(state ^ letter.charCodeAt(0), 16777619)

  const random = () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    // The unsigned shift and the division keep results from 0 to just below 1, so pick stays
    // within its list.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
  return Object.assign(random, {
    between: (low: number, high: number) => low + random() * (high - low),
    pick: <T>(choices: readonly T[]) => choices[Math.floor(random() * choices.length)] as T,
  })
}
