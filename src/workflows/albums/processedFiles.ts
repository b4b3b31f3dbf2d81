import { subscribe } from '@/api/client'
import { addThumbnailsToPosts, handleMediasCaching } from '@/api/files/mediaFiles'
import { deleteVideoThumbnail } from '@/api/files/videoThumbnails'
import type { FileCompressedForAlbumCardContentV2Subscription } from '@/api/generated/graphql'
import { graphql } from '@/api/graphql'
import { StateHelper, store } from '@/store'
import { updateAlbums } from '../updates'
import { MOMENTS } from './tree'

const fileCompressedForAlbumCardContentV2 = graphql(`
  subscription fileCompressedForAlbumCardContentV2($timelineUid: String!) {
    fileCompressedForAlbumCardContentV2(timelineUid: $timelineUid) {
      id: uid
      file_path
      local_path
      mimetype
      original_filename
      mediaSizes {
        id: uid
        file_path
        mimetype
      }
      albumCollectionsTimeline {
        id: uid
        timeline {
          uid
        }
        postUid
        publisherUid
        albumCollection {
          uid
          album {
            uid
          }
        }
      }
    }
  }
`)

type ProcessedFile = FileCompressedForAlbumCardContentV2Subscription['fileCompressedForAlbumCardContentV2']

/** By then the pictures that take the place of the device's own are likely to be here. */
const headStart = 2500

/**
 * Shows the files in the albums of a Timeline as the service gives them out, as soon as it has derived their sizes.
 * Ends with the call of what it gives.
 */
export const followProcessedFiles = (timelineUid: string) =>
  subscribe(
    fileCompressedForAlbumCardContentV2,
    { timelineUid },
    ({ fileCompressedForAlbumCardContentV2: file }) => {
      if (!file.mediaSizes.length) return
      handleMediasCaching(file.mediaSizes)
      setTimeout(() => show(file), headStart)
    },
    updateAlbums,
  )

function show({ albumCollectionsTimeline, ...file }: ProcessedFile) {
  let isAnyMissing = false
  for (const { id, timeline, postUid, albumCollection } of albumCollectionsTimeline) {
    const { albumsData, media } = store.getState()
    const albumId = albumCollection.album.uid
    const albums = albumsData?.[timeline.uid]
    const kind = MOMENTS.find((each) => albums?.[each]?.[albumId])
    const item = kind && albums?.[kind]?.[albumId]?.albumCards.items[albumCollection.uid]?.cardContent[id]
    isAnyMissing ||= !item
    if (kind && item?.media) {
      const card = ['albumCards', 'items', albumCollection.uid] as const
      StateHelper.mergeIn(['albumsData', timeline.uid, kind, albumId, ...card, 'cardContent', id, 'media'], file)
      if (file.mimetype === 'mp4' && file.local_path) deleteVideoThumbnail(file.local_path)
    }

    const at = media?.[timeline.uid]?.findIndex((post) => post.id === postUid) ?? -1
    const post = media?.[timeline.uid]?.[at]
    const [shown, ...others] = post?.media ?? []
    if (!post || shown?.id !== file.id) continue // changed in the album, it is another file
    const [changed] = addThumbnailsToPosts({
      posts: [{ ...post, media: [{ ...shown, mediaSizes: file.mediaSizes }, ...others] }],
    })
    if (changed) StateHelper.setIn(['media', timeline.uid, at], changed)
  }
  if (isAnyMissing) updateAlbums() // somebody else has just added it
}
