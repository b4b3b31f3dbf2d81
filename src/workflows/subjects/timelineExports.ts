/*
 * Asks the service about downloads of whole Timelines through three GraphQL operations. The list
 * of downloads goes into the store under `timeLinesToExport`, whereas the two mutations only
 * report how they went and leave the store as it is. A failed request doesn't throw to the caller:
 * each method turns it into false.
 */
import { request } from '@/api/client'
import { graphql } from '@/api/graphql'
import { StateHelper } from '@/store'

const getTimelinesToExportV3 = graphql(`
  query getTimelinesToExportV3 {
    getTimelinesToExportV3 {
      id: uid
      requested_at
      link_sent_at
      downloadLink
      accountSubject {
        name
        media {
          file_path
        }
      }
    }
  }
`)

const exportTimelineAndSendLinkV3 = graphql(`
  mutation exportTimelineAndSendLinkV3($bulkDownloadSettingsUid: String!) {
    exportTimelineAndSendLinkV3(timelineUid: $bulkDownloadSettingsUid) {
      downloadLink
      link_sent_at
      requested_at
    }
  }
`)

const resendBulkDownloadLinkV3 = graphql(`
  mutation resendBulkDownloadLinkV3($bulkDownloadSettingsUid: String!) {
    resendBulkDownloadLinkV3(timelineUid: $bulkDownloadSettingsUid) {
      downloadLink
      link_sent_at
      requested_at
    }
  }
`)

/** Downloads of whole Timelines. */
export const timelineExports = {
  // Gives undefined once the list is stored and false if the request failed, which leaves the
  // former list in place. Both are falsy, so a caller has to compare with false.
  async getTimelinesToExport() {
    try {
      StateHelper.setIn(['timeLinesToExport'], (await request(getTimelinesToExportV3)).getTimelinesToExportV3)
      return undefined
    } catch {
      return false
    }
  },

  /** Has a Timeline packed and a link to it mailed. True when that is under way. */
  async exportTimelineAndSendLink({ bulkDownloadSettingsUid }: { bulkDownloadSettingsUid: string }) {
    try {
      const answer = await request(exportTimelineAndSendLinkV3, { bulkDownloadSettingsUid })
      // An answer without a result gives undefined, so that it can be told from a request that
      // failed, which gives false.
      return !!answer.exportTimelineAndSendLinkV3 || undefined
    } catch {
      return false
    }
  },

  async resendBulkDownloadLink({ bulkDownloadSettingsUid }: { bulkDownloadSettingsUid: string }) {
    try {
      const answer = await request(resendBulkDownloadLinkV3, { bulkDownloadSettingsUid })
      return !!answer.resendBulkDownloadLinkV3 || undefined
    } catch {
      return false
    }
  },
}
