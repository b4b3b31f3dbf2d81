import { randomUUID } from 'node:crypto'
import { rmSync } from 'node:fs'
import type { Service } from '../context.ts'
import type { Row } from '../data/database.ts'
import { mailExport, mailFailedExport } from './exportMails.ts'
import { packTimeline } from './timelineArchive.ts'

/** Packs the Timelines that somebody wants to take home, one after the other, and mails the links. */
export interface Packing {
  /** Takes up what waits, also what an earlier run of the service left undone. */
  start(): void
  stop(): void
}

type Means = Pick<Service, 'db' | 'storage' | 'sendMail'>

export function createPacking(means: Means): Packing {
  const { db, storage } = means
  const stopping = new AbortController()
  let isBusy = false

  async function work() {
    isBusy = true
    try {
      while (!stopping.signal.aborted) {
        const request = db.get`SELECT * FROM exportRequests ORDER BY requestedAt`
        if (!request) return
        await pack(request)
      }
    } finally {
      isBusy = false
    }
  }

  async function pack({ timelineUid, requestedAt, origin, timeZone }: Row) {
    const key = `exports/${randomUUID()}.zip`
    const archive = storage.newPart()
    /** False when the Timeline was deleted meanwhile. */
    const finishRequest = () => !!db.run`DELETE FROM exportRequests WHERE timelineUid = ${timelineUid}`.changes
    try {
      await packTimeline(means, { timelineUid, timeZone, to: archive }, stopping.signal)
      await storage.complete([{ part: archive, key }], () => {
        if (!finishRequest()) return
        db.run`DELETE FROM timelineExports WHERE timelineUid = ${timelineUid}`
        db.run`
          INSERT INTO timelineExports (timelineUid, key, requestedAt) VALUES (${timelineUid}, ${key}, ${requestedAt})`
        mailExport(means, origin, timelineUid)
      })
    } catch (error) {
      if (stopping.signal.aborted) return
      rmSync(archive, { force: true }) // on a full disk, there is no room for anything else
      if (!finishRequest()) return
      console.error(error)
      mailFailedExport(means, timelineUid) // it can be asked for again
    } finally {
      rmSync(archive, { force: true })
    }
  }

  return {
    start() {
      if (!isBusy) work().catch(console.error)
    },
    stop: () => stopping.abort(),
  }
}
