import type { RunningServer } from '../server/server.ts'

/** `TURMOIL_SEED=7 TURMOIL_STEPS=50000` repeats a run, or makes a longer one. */
export const seed = Number(process.env.TURMOIL_SEED ?? Math.floor(Math.random() * 1e6))
export const steps = (usual: number) => Number(process.env.TURMOIL_STEPS ?? usual)

let state = seed

/** A number from 0 up to the given one. */
export function chance(below: number) {
  state = (state + 0x6d2b79f5) | 0
  let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
  mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
  return Math.floor((((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32) * below)
}

export const oneOf = <T>(items: readonly T[]) => items[chance(items.length)] as T

/** Lets the next call of one of the operations fail, come late or lose its answer. */
export const makeTrouble = (server: RunningServer, operations: readonly string[]) =>
  fetch(`${server.url}/control/fail`, {
    method: 'POST',
    body: JSON.stringify({
      operation: oneOf(operations),
      ...oneOf([{ message: 'Out of order' }, { status: 500 }, { drop: true }, { delayMs: chance(60) }]),
    }),
  })

/** From now on answers overtake each other. */
export function mixAnswers() {
  const send = globalThis.fetch
  globalThis.fetch = async (...question) => {
    const answer = await send(...question)
    if (!chance(3)) await new Promise((resolve) => setTimeout(resolve, chance(25)))
    return answer
  }
}

/** Starts something, now and then once something else has ended. */
export async function start(running: Set<Promise<unknown>>, action: () => unknown) {
  const work = Promise.resolve(action()).finally(() => running.delete(work))
  running.add(work)
  if (running.size > 5) await Promise.race(running)
}
