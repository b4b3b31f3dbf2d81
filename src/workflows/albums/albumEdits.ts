/*
 * Creates, changes, sorts, detaches and publishes whole albums on the server, and loads the colors
 * and covers to choose from. Creating and updating meet in `changeAlbum`, because an album that
 * turns out to exist already is updated instead of made twice. Both give the id together with the
 * place for a picture, and the caller does the upload. Of these edits only `createAlbum` refreshes
 * the album tree; after the others the store still holds the former albums. Failures do not throw:
 * they come back as a known error text, false or undefined.
 */
import { request } from '@/api/client'
import { createOnce } from '@/api/createOnce'
import { knownFailure } from '@/api/failures'
import { getFileSize } from '@/api/files/mediaFiles'
import type {
  ColorQueryGraphql,
  CoverQueryGraphql,
  RemoveAlbumGraphqlV2,
  ReorderAlbumSubmitGraphqlV2,
} from '@/api/generated/graphql'
import { graphql } from '@/api/graphql'
import { ERROR_MESSAGE, StateHelper, store } from '@/store'
import { albumSync } from './albumSync'

const { ALBUM_NOT_EXIST, ALBUM_IS_PRIVATE, FORBIDDEN_RESOURCE, STORAGE_FULL } = ERROR_MESSAGE

const createAlbum = graphql(`
  mutation createAlbum($inputData: AlbumsInputGraphql!) {
    createAlbum(inputData: $inputData) {
      id
      media {
        preSignedUrl
        specific_prefix
        file_name
        id
      }
    }
  }
`)

const updateAlbum = graphql(`
  mutation updateAlbum($inputData: AlbumsUpdateGraphql!) {
    updateAlbum(inputData: $inputData) {
      id
      media {
        preSignedUrl
        specific_prefix
        file_name
        id
      }
    }
  }
`)

const reorderAlbumsV2 = graphql(`
  mutation reorderAlbumsV2($inputData: ReorderAlbumSubmitGraphqlV2!) {
    reorderAlbumsV2(inputData: $inputData)
  }
`)

const detachAlbumFromTimelineV2 = graphql(`
  mutation detachAlbumFromTimelineV2($inputData: RemoveAlbumGraphqlV2!) {
    detachAlbumFromTimelineV2(inputData: $inputData)
  }
`)

const updateAlbumPrivacyV2 = graphql(`
  mutation updateAlbumPrivacyV2($inputData: AlbumsUpdatePrivacyGraphqlV2!) {
    updateAlbumPrivacyV2(inputData: $inputData)
  }
`)

const getColors = graphql(`
  query getColors($query: ColorQueryGraphql!) {
    getColors(query: $query) {
      id
      colorCode
      children {
        colorCode
        id
      }
      childColors {
        colorCode
        id
      }
    }
  }
`)

const getCoversV2 = graphql(`
  query getCoversV2($query: CoverQueryGraphql!) {
    getCoversV2(query: $query) {
      id: uid
      file_path
    }
  }
`)

interface AlbumDetails {
  title: string
  type: 'brisvale' | 'custom'
  timelineId: string
  /** 1 for a public album. */
  isPublic: number
  colorId: string
  /** One of the covers to choose from. */
  coverId?: string | null
  /** An own picture on this device, which the caller then sends to its place. */
  file?: string | null
  mimetype: string
}

/**
 * Describes the picture without sending it: the server needs name, size and type to reserve a
 * place.
 */
const pictureToCome = async ({ file, mimetype }: AlbumDetails) => ({
  original_filename: file ?? '',
  file_size: await getFileSize(file),
  mimetype,
})

/**
 * The order of 0 is meant for a new album; `changeAlbum` replaces it.
 */
const detailsOf = ({ title: name, coverId, colorId, type, timelineId }: AlbumDetails) => {
  return { name, order: 0, coverId, colorId, type, timelineId }
}

/**
 * Shared by `updateAlbum` and by the adoption in `createAlbum`. It throws on failure, so that each
 * caller can pick the error texts it passes on.
 */
async function changeAlbum(album: AlbumDetails & { id: string }) {
  // Without a new file no media is sent at all, unlike in `createAlbum`, which describes a picture
  // in either case.
  const media = album.file ? await pictureToCome(album) : undefined
  const known = store.getState().albumsData?.[album.timelineId]?.brisvale[album.id]?.metadata
  // An album stored with order 3 is sent with 3 again, as the 0 from `detailsOf` would move it.
  // Only one the store does not know gets 0.
  const order = known?.order ?? 0
  // `order` has to follow the spread to win over the 0 in it. The privacy goes under `flag` here,
  // but under `isPublic` when an album is created.
  const inputData = { ...detailsOf(album), order, id: album.id, flag: album.isPublic, media }
  return (await request(updateAlbum, { inputData })).updateAlbum
}

/** What can be done with whole albums. */
export const albumEdits = {
  /** Gives the album's id with the place for its own picture, or what went wrong. */
  async createAlbum({ draftId, ...album }: AlbumDetails & { draftId?: string }) {
    try {
      const inputData = { ...detailsOf(album), isPublic: album.isPublic, media: await pictureToCome(album) }
      const [created] = await createOnce({
        items: [inputData],
        drafts: draftId ? [draftId] : undefined,
        // Albums of the same Timeline with the same name and type count as alike. The empty list
        // drops the others, and also entries that have no metadata yet.
        alike: ({ timelineId, type, name }) =>
          Object.values(store.getState().albumsData?.[timelineId]?.brisvale ?? {}).flatMap(({ metadata }) =>
            metadata?.name === name && metadata.type === type ? metadata : [],
          ),
        refresh: albumSync.updateAlbumsData,
        // Wrapped in a list because `createOnce` deals in lists, here of a single album. `adopt`
        // gives the same fields, so the caller need not know which way was taken.
        send: async () => [(await request(createAlbum, { inputData })).createAlbum],
        adopt: ({ id }) => changeAlbum({ ...album, id }), // which reserves a place for its picture
      })
      // Awaited, so that the refresh has run its course before the caller goes on with the new id.
      await albumSync.updateAlbumsData()
      return created ?? false
    } catch (error) {
      // Only these two refusals reach the caller as a text; whatever else went wrong gives false.
      return knownFailure(error, [FORBIDDEN_RESOURCE, STORAGE_FULL]) ?? false
    }
  },

  async updateAlbum(album: AlbumDetails & { id: string }) {
    try {
      return await changeAlbum(album)
    } catch (error) {
      return knownFailure(error, [ALBUM_NOT_EXIST, ALBUM_IS_PRIVATE, FORBIDDEN_RESOURCE]) ?? false
    }
  },

  async reorderAlbums(inputData: ReorderAlbumSubmitGraphqlV2) {
    try {
      return (await request(reorderAlbumsV2, { inputData })).reorderAlbumsV2
    } catch (error) {
      // Each edit names the refusals that it passes on. Compare a result with true, since an error
      // text would also pass as truthy.
      return knownFailure(error, [ALBUM_NOT_EXIST, FORBIDDEN_RESOURCE]) ?? false
    }
  },

  async detachAlbumFromTimeline(inputData: RemoveAlbumGraphqlV2) {
    try {
      return (await request(detachAlbumFromTimelineV2, { inputData })).detachAlbumFromTimelineV2
    } catch {
      return false
    }
  },

  /** Makes an album public when the flag is set, else private. */
  async updateAlbumPrivacy({ flag, ...album }: { timelineUid: string; albumUid: string; flag?: boolean | number }) {
    try {
      // The server takes a number: true or 1 is sent as 1, while false, 0 or a missing flag is
      // sent as 0 and makes the album private.
      return (await request(updateAlbumPrivacyV2, { inputData: { ...album, flag: flag ? 1 : 0 } })).updateAlbumPrivacyV2
    } catch {
      return false
    }
  },

  /** Keeps the colors to choose from and gives the first one. */
  async getColors(query: ColorQueryGraphql) {
    try {
      const albumColors = (await request(getColors, { query })).getColors
      StateHelper.setIn(['albumColors'], albumColors)
      // Undefined for an empty list as well as after a failure, but an empty list has replaced the
      // stored colors by then, and a failure leaves them.
      return albumColors[0]
    } catch {
      return undefined
    }
  },

  // Keeps the covers to choose from and gives all of them, where `getColors` gives just the first.
  // After a failure the former covers stay in the store.
  async getCovers(query: CoverQueryGraphql) {
    try {
      const albumCovers = (await request(getCoversV2, { query })).getCoversV2
      StateHelper.setIn(['albumCovers'], albumCovers)
      return albumCovers
    } catch {
      return undefined
    }
  },
}
