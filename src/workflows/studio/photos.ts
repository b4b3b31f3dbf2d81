/*
 * Reads the photos that a film can be made of and handles the server's side of sending a photo
 * from the device. Account photos go into `studioPickerData`, from which autofill proposes them.
 * For a photo of the device, uploadMedia first asks for a place, sends the file there and then has
 * it saved as an original. No method here rejects when its request fails.
 */
import isEqual from 'fast-deep-equal'
import { request } from '@/api/client'
import { graphql } from '@/api/graphql'
import { tryTwice } from '@/api/tryTwice'
import { StateHelper, store } from '@/store'

const getAccountPhotosV2 = graphql(`
  query getAccountPhotosV2 {
    getAccountPhotosV2
  }
`)

const getStudioSignedUrls = graphql(`
  query getStudioSignedUrls($inputData: [GetStudioSignedUrlsGraphql!]!) {
    getStudioSignedUrls(inputData: $inputData) {
      mediaUid
      preSignedUrl
      uploadStatus
      specificPrefix
    }
  }
`)

const saveStudioOriginals = graphql(`
  mutation saveStudioOriginals($inputData: [SaveOriginalsStudioContentGraphql!]!) {
    saveStudioOriginals(inputData: $inputData) {
      file_path
      local_path
      uid
      uploadStudioStatus
    }
  }
`)

const checkStatusStudioContent = graphql(`
  query checkStatusStudioContent($media: [String!]!) {
    checkStatusStudioContent(media: $media) {
      file_path
      uploadStudioStatus
      uid
    }
  }
`)

/** What films are made of: photos of the own Timelines, and those of the device that go into a film only. */
export const photos = {
  async getAccountPhotos() {
    try {
      const { getAccountPhotosV2: found } = await request(getAccountPhotosV2)
      // An equal answer leaves the store untouched, and a failed request keeps the photos that
      // were there.
      if (!isEqual(found, store.getState().studioPickerData)) StateHelper.setIn(['studioPickerData'], found)
    } catch {}
  },

  /** Places for files of the device, by their size in mebibytes and what follows the slash of their type. */
  async getStudioSignedUrls({ fileSize, mimetype }: { fileSize: number; mimetype: string }) {
    try {
      // A single object is passed where the query takes a list; GraphQL reads it as a list of one.
      return (await request(getStudioSignedUrls, { inputData: { file_size: fileSize, mimetype } })).getStudioSignedUrls
    } catch {
      return undefined
    }
  },

  async saveStudioOriginals(inputData: { filePath: string; mediaUid: string; specificPrefix: string }) {
    try {
      return (await tryTwice(() => request(saveStudioOriginals, { inputData }))).saveStudioOriginals
    } catch {
      // uploadMedia checks only whether there is a result, so false ends there as its basic error.
      return false
    }
  },

  async checkStatusStudioContent({ media }: { media: string[] }) {
    try {
      return (await request(checkStatusStudioContent, { media })).checkStatusStudioContent
    } catch {
      return undefined
    }
  },
}
