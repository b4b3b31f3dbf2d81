import { sleep } from '@/platform/sleep'

const atWork = new Set<() => Promise<unknown>>()

/**
 * Finishes something that can't be kept as it is, such as a recording, before its screen goes: with a session that ends by
 * itself, or because the app is opened in another tab.
 */
export function beforeScreenGoes(finish: () => Promise<unknown>) {
  atWork.add(finish)
  return () => void atWork.delete(finish)
}

/** Resolves once the store has what came of it. */
export async function finishWork() {
  if (!atWork.size) return
  await Promise.allSettled([...atWork].map((finish) => finish()))
  await sleep(200) // the screen keeps it with its next change
}
