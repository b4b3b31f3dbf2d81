import isEqual from 'fast-deep-equal'
import { request } from '@/api/client'
import { isUnanswered } from '@/api/failures'
import type { SaveLinkGraphqlV3 } from '@/api/generated/graphql'
import { graphql } from '@/api/graphql'
import { tryTwice } from '@/api/tryTwice'
import { ERROR_MESSAGE, StateHelper, store } from '@/store'

const updateMediaLinkV5 = graphql(`
  mutation updateMediaLinkV5($inputData: SaveLinkGraphqlV3!) {
    updateMediaLinkV5(inputData: $inputData)
  }
`)

const bulkUpdateMediaLinksV2 = graphql(`
  mutation bulkUpdateMediaLinksV2($inputData: BulkUpdateMediaLinksGraphqlV2!) {
    bulkUpdateMediaLinksV2(inputData: $inputData)
  }
`)

const getNewPreSignedUrlV2 = graphql(`
  query GetNewPreSignedUrl($inputData: GetNewPreSignedUrlGraphqlV2!) {
    getNewPreSignedUrlV2(inputData: $inputData) {
      mediaId: mediaUid
      preSignedUrl
      specific_prefix
      file_name
    }
  }
`)

const getOriginalMediaDataV2 = graphql(`
  query getOriginalMediaDataV2($query: MediaForAccountGraphqlV2!) {
    getOriginalMediaDataV2(query: $query) {
      original_filename
    }
  }
`)

/** Where a stored file lies, and which sizes the server is to derive from it. */
export type MediaLink = SaveLinkGraphqlV3

/** A fresh address for a file whose own has expired or was lost. */
export const freshAddress = async ({ mediaId, specific_prefix }: { mediaId: string; specific_prefix?: string }) =>
  (await request(getNewPreSignedUrlV2, { inputData: { mediaUid: mediaId, specific_prefix } })).getNewPreSignedUrlV2

/** Stored files and the records they belong to. */
export const mediaLinks = {
  /** Registers one stored file. Gives its address, or false. */
  async updateMediaLink({
    mediaId,
    isSquared = 0,
    ...link
  }: Omit<MediaLink, 'mediaUid' | 'isSquared'> & { mediaId: string; isSquared?: number }) {
    try {
      const inputData = { ...link, mediaUid: mediaId, isSquared }
      return (await tryTwice(() => request(updateMediaLinkV5, { inputData }))).updateMediaLinkV5
    } catch {
      return false
    }
  },

  /** Has the service show files that lie in the storage: true, false when it refuses, or the text for no answer. */
  async bulkUpdateMediaLinks(inputData: { links: MediaLink[]; uploadProcessKey?: string | null }) {
    try {
      return !!(await request(bulkUpdateMediaLinksV2, { inputData })).bulkUpdateMediaLinksV2
    } catch (error) {
      return isUnanswered(error) && ERROR_MESSAGE.NETWORK_FAILED
    }
  },

  /** `freshAddress`, or nothing. */
  getNewPreSignedUrl: (file: Parameters<typeof freshAddress>[0]) => freshAddress(file).catch(() => undefined),

  /** Learns which files of this device are already on a Timeline, so that the picker can mark them. */
  async getOriginalMediaData({ timelineId }: { timelineId: string }): Promise<Record<string, true>> {
    try {
      const query = { timelineUid: timelineId, take: 10_000, skip: 0 }
      const media = (await request(getOriginalMediaDataV2, { query })).getOriginalMediaDataV2
      const names = Object.fromEntries(
        media.flatMap(({ original_filename }) => (original_filename ? [[original_filename, true as const]] : [])),
      )
      if (!isEqual(store.getState().originalFileNames?.[timelineId], names)) {
        StateHelper.mergeIn(['originalFileNames'], { [timelineId]: names })
      }
      return names
    } catch {
      return {}
    }
  },
}
