/*
 * Queues a Timeline for packing and tells how far its export has got. Both mutations check the
 * state first and read it back at the end through exportOf, which joins the finished export in
 * timelineExports with the waiting request in exportRequests. The packing job turns a waiting
 * request into a finished export.
 */
import { Refusal } from '../api/refusal.ts'
import type { Database, Row } from '../data/database.ts'
import type { Resolvers } from '../generated.ts'
import { now } from '../time.ts'
import { mailExport } from './exportMails.ts'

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
    exportTimelineAndSendLinkV3(_, { timelineUid }, { db, packing, ownOrigin, timeZone }) {
      const { requestedAt } = exportOf(db, timelineUid)
      // A Timeline that was never exported has a null requestedAt, so the comparison is false and
      // it passes. A request that still waits counts too, as exportOf prefers its time.
      if (requestedAt > now(-thirtyDays)) throw new Refusal('The Timeline was exported less than 30 days ago')
      db.run`INSERT INTO exportRequests VALUES (${timelineUid}, ${now()}, ${ownOrigin}, ${timeZone})`
      // The row has to be there first: start looks for waiting rows, and a run that is already
      // busy picks this one up in its loop.
      packing.start()
      return exportOf(db, timelineUid)
    },

    /** As long as a Timeline is being packed, its link is still to come. */
    resendBulkDownloadLinkV3(_, { timelineUid }, context) {
      const { db, ownOrigin } = context
      const { key, isBeingPacked } = exportOf(db, timelineUid)
      if (!key && !isBeingPacked) throw new Refusal('The Timeline was not exported yet')
      // Packing calls mailExport itself once the archive is stored, so a waiting Timeline gets no
      // mail from here.
      if (!isBeingPacked) mailExport(context, ownOrigin, timelineUid)
      return exportOf(db, timelineUid)
    },
  },

  TimelineExport: {
    uid: ({ timelineUid }) => timelineUid,
    requested_at: ({ requestedAt }) => requestedAt,
    link_sent_at: ({ sentAt }) => sentAt,
    downloadLink: ({ key }, _, { storage, origin }) => key && storage.address(origin, key),
    accountSubject: (subject) => subject,
  },
}

/**
 * The left joins keep a Timeline that has neither row: key and requestedAt are then null and
 * isBeingPacked is 0.
 */
const exportOf = (db: Database, timelineUid: string) =>
  db.get`
    SELECT subjects.*, key, sentAt, coalesce(exportRequests.requestedAt, timelineExports.requestedAt) AS requestedAt,
      exportRequests.requestedAt IS NOT NULL AS isBeingPacked
    FROM subjects LEFT JOIN timelineExports USING (timelineUid) LEFT JOIN exportRequests USING (timelineUid)
    WHERE timelineUid = ${timelineUid}` as Row
