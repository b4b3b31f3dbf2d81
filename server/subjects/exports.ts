import { randomUUID } from 'node:crypto'
import { rmSync } from 'node:fs'
import { Refusal } from '../api/refusal.ts'
import type { Context } from '../context.ts'
import type { Database, Row } from '../database.ts'
import type { Resolvers } from '../generated.ts'
import { now } from '../time.ts'
import { packTimeline } from './timelineArchive.ts'

const thirtyDays = 30 * 24 * 3600

/** Whole Timelines to take home. */
export const exports: Resolvers = {
  Query: {
    getTimelinesToExportV3: (_, __, { db, user }) =>
      db.all`
        SELECT timelineUid FROM subjects WHERE userUid = ${user.uid}
        ORDER BY createdAt, uid`.map(({ timelineUid }) => exportOf(db, timelineUid)),
  },

  Mutation: {
    async exportTimelineAndSendLinkV3(_, { timelineUid }, context) {
      const { db, storage } = context
      refuseEarly(db, timelineUid)
      const key = `exports/${randomUUID()}.zip`
      const archive = storage.newPart()
      try {
        await packTimeline(context, timelineUid, archive)
        db.atOnce(() => {
          refuseEarly(db, timelineUid) // it may have been asked for twice
          storage.complete(archive, key)
          db.run`DELETE FROM timelineExports WHERE timelineUid = ${timelineUid}`
          db.run`
            INSERT INTO timelineExports (timelineUid, key, requestedAt) VALUES (${timelineUid}, ${key}, ${now()})`
        })
      } catch (error) {
        rmSync(archive, { force: true })
        storage.remove(key)
        throw error
      }
      return mailExport(context, timelineUid)
    },

    resendBulkDownloadLinkV3: (_, { timelineUid }, context) => mailExport(context, timelineUid),
  },

  TimelineExport: {
    uid: ({ timelineUid }) => timelineUid,
    requested_at: ({ requestedAt }) => requestedAt,
    link_sent_at: ({ sentAt }) => sentAt,
    downloadLink: ({ key }, _, { storage, origin }) => key && storage.address(origin, key),
    accountSubject: (subject) => subject,
  },
}

const exportOf = (db: Database, timelineUid: string) =>
  db.get`
    SELECT subjects.*, key, requestedAt, sentAt FROM subjects LEFT JOIN timelineExports USING (timelineUid)
    WHERE timelineUid = ${timelineUid}` as Row

function refuseEarly(db: Database, timelineUid: string) {
  const { requestedAt } = exportOf(db, timelineUid)
  if (requestedAt > now(-thirtyDays)) throw new Refusal('The Timeline was exported less than 30 days ago')
}

function mailExport({ db, sendMail, storage, ownOrigin, user }: Context, timelineUid: string) {
  const { key, name } = exportOf(db, timelineUid)
  if (!key) throw new Refusal('The Timeline was not exported yet')
  const link = storage.address(ownOrigin, key)
  const text = `Hello ${user.nickname},\n\nEverything on ${name}'s Timeline is ready to be downloaded:\n${link}`
  sendMail({ to: user.email, subject: `${name}'s Timeline`, text, links: [link] })
  db.run`UPDATE timelineExports SET sentAt = ${now()} WHERE timelineUid = ${timelineUid}`
  return exportOf(db, timelineUid)
}
