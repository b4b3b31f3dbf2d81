/*
 * Sends changes of an album's cards to the server and turns each outcome into a plain value
 * instead of an exception: the new card or true, a known error message, or false. Creating goes
 * through `createOnce`, which is told how to send a card, how to find one like it in the store and
 * how to take that one over. Creating, renaming and reordering wait for the album tree to be
 * refreshed before they report success, while detaching only reports the server's answer.
 */
import { request } from '@/api/client'
import { createOnce } from '@/api/createOnce'
import { knownFailure } from '@/api/failures'
import type {
  AlbumCollectionReorderInputGraphqlV2,
  RemoveAlbumCollectionTimelineGraphqlV2,
} from '@/api/generated/graphql'
import { graphql } from '@/api/graphql'
import { ERROR_MESSAGE, store } from '@/store'
import { getUpdatedPosts } from '../updates'
import { cardOfAlbum } from './albumCards'
import { albumSync } from './albumSync'
import { timelineOfAlbum } from './cardItems'

const { ALBUM_NOT_EXIST, ALBUM_IS_PRIVATE, CARD_NOT_EXIST, FORBIDDEN_RESOURCE } = ERROR_MESSAGE

/** What a change of a card can be refused for. */
const missing = [ALBUM_NOT_EXIST, ALBUM_IS_PRIVATE, CARD_NOT_EXIST, FORBIDDEN_RESOURCE] as const

/**
 * The alias makes the card's uid arrive as `id`, the name under which `adopt` reads it from a
 * card's metadata when it needs the uid for an update.
 */
const createAlbumCollectionV3 = graphql(`
  mutation createAlbumCollectionV3($inputData: CreateAlbumCollectionGraphqlV2!) {
    createAlbumCollectionV3(inputData: $inputData) {
      id: uid
      name
      isReserved
      subjectType
      isPromptable
      age_start
      age_end
      order
      coverUrl
      album {
        uid
        name
        isPublic
        collectionColor {
          colorCode
        }
        color {
          colorCode
        }
      }
    }
  }
`)

const updateAlbumCollectionV2 = graphql(`
  mutation updateAlbumCollectionV2($inputData: AlbumCollectionUpdateGraphqlV2!) {
    updateAlbumCollectionV2(inputData: $inputData) {
      name
    }
  }
`)

const reorderAlbumCardsV2 = graphql(`
  mutation reorderAlbumCardsV2($inputData: AlbumCollectionReorderInputGraphqlV2!) {
    reorderAlbumCardsV2(inputData: $inputData)
  }
`)

const detachAlbumCollectionFromTimelineV2 = graphql(`
  mutation detachAlbumCollectionFromTimelineV2($inputData: RemoveAlbumCollectionTimelineGraphqlV2!) {
    detachAlbumCollectionFromTimelineV2(inputData: $inputData) {
      uid
    }
  }
`)

/**
 * Read from the store at the moment of the call; an album without a known timeline gives an empty
 * string, so the inputs built from it hold a string in either case.
 */
const timelineOf = (albumUid: string) => timelineOfAlbum(store.getState(), albumUid) ?? ''

interface NewCard {
  title: string
  /** One of the covers to choose from. */
  coverId?: string
  albumId: string
  /** Stays the same while its name is corrected. */
  draftId?: string
}

interface CardDetails {
  albumCollectionUid: string
  name: string
  defaultAvatarUid?: string
  albumUid: string
}

/** What can be done with the cards of an album. Those that change it bring the album tree up to date themselves. */
export const cardEdits = {
  /** Gives the new card, or what went wrong. */
  async createAlbumCollection({ title, coverId, albumId, draftId }: NewCard) {
    const timelineUid = timelineOf(albumId)
    const inputData = { timelineUid, albumUid: albumId, order: 0, name: title, defaultAvatarUid: coverId }
    // A function rather than a value, because a refresh can replace `albumsData` while
    // `createOnce` is at work: `alike` and `adopt` have to see the tree as it is then.
    const knownAlbum = () => store.getState().albumsData?.[timelineUid]?.brisvale[albumId]
    try {
      const [card] = await createOnce({
        items: [inputData],
        drafts: draftId ? [draftId] : undefined,
        // Gives the metadata of the album's cards with exactly the same name, and an empty list
        // while the album is not in the store. With cards named Zoo, Beach and Zoo, looking for
        // Zoo gives two candidates.
        alike: ({ name }) =>
          Object.values(knownAlbum()?.albumCards.items ?? {}).flatMap(({ metadata }) =>
            metadata?.name === name ? metadata : [],
          ),
        refresh: albumSync.updateAlbumsData,
        // The album comes nested in the answer but is no part of the card's metadata, so it is
        // split off and handed to `cardOfAlbum` separately.
        async send() {
          const { album, ...metadata } = (await request(createAlbumCollectionV3, { inputData })).createAlbumCollectionV3
          return [cardOfAlbum({ metadata: { ...metadata, albumId } }, album)]
        },
        // Takes over a card that exists already, so nothing is created here. The update is sent
        // only if `corrected` is set, and the result carries the current title in both cases,
        // since the metadata passed in may still hold an earlier name.
        async adopt(metadata, _, corrected) {
          const card = { uid: metadata.id, albumUid: albumId, timelineUid, name: title, defaultAvatarUid: coverId }
          if (corrected) await request(updateAlbumCollectionV2, { inputData: card })
          return cardOfAlbum({ metadata: { ...metadata, name: title } }, knownAlbum()?.metadata)
        },
      })
      await albumSync.updateAlbumsData()
      return card ?? false
    } catch (error) {
      const failure = knownFailure(error, [FORBIDDEN_RESOURCE, ALBUM_NOT_EXIST, ALBUM_IS_PRIVATE])
      // Whoever asks for a card makes no difference between an album that is gone and one that was closed.
      return failure === ALBUM_IS_PRIVATE ? ALBUM_NOT_EXIST : (failure ?? false)
    }
  },

  // Refusals are returned and not thrown, so a caller knows success by comparing with true.
  async updateAlbumCollection({ albumCollectionUid, ...card }: CardDetails) {
    try {
      await request(updateAlbumCollectionV2, {
        inputData: { ...card, uid: albumCollectionUid, timelineUid: timelineOf(card.albumUid) },
      })
      // Not awaited: the result waits for the album tree only.
      getUpdatedPosts() // which name the folders that they are in
      await albumSync.updateAlbumsData()
      return true
    } catch (error) {
      return knownFailure(error, missing) ?? false
    }
  },

  async reorderAlbumCards(inputData: AlbumCollectionReorderInputGraphqlV2) {
    try {
      // A falsy answer means that nothing was reordered, so the refresh is skipped.
      if (!(await request(reorderAlbumCardsV2, { inputData })).reorderAlbumCardsV2) return false
      await albumSync.updateAlbumsData()
      return true
    } catch (error) {
      return knownFailure(error, missing) ?? false
    }
  },

  // The answer is an object, of which only its presence counts. Two refusals are told apart here;
  // other failures end as false.
  async detachAlbumCollectionFromTimeline(inputData: RemoveAlbumCollectionTimelineGraphqlV2) {
    try {
      return !!(await request(detachAlbumCollectionFromTimelineV2, { inputData })).detachAlbumCollectionFromTimelineV2
    } catch (error) {
      return knownFailure(error, [ALBUM_IS_PRIVATE, FORBIDDEN_RESOURCE]) ?? false
    }
  },
}
