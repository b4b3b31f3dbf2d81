import { setTimeout } from 'node:timers/promises'
import type { Row } from '../data/database.ts'

/** What can't be read, or brings its process down, does not hold up the others for ever. */
export const maxAttempts = 3

/** Counts the attempts of work in the background, and lets time pass after one that failed. */
export function createAttempts() {
  /** What is not to blame for its last attempt. */
  const metFullDisk = new Set<string>()
  return {
    /** How many there were already, of those that count. */
    before: ({ uid, attempts }: Row): number => attempts - Number(metFullDisk.delete(uid)),

    /** Gives it a while, above all to somebody who has to make room on the disk. */
    async recoverFrom(error: unknown, uid: string) {
      console.error(error)
      const isDiskFull = /no space left|disk is full/i.test(String(error)) // as system, database and storage say it
      if (isDiskFull) metFullDisk.add(uid)
      await setTimeout(isDiskFull ? 30_000 : 100, undefined, { ref: false })
    },
  }
}
